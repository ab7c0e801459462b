import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  Observable,
  of,
  OperatorFunction,
  retry,
  throwError,
  timer,
} from 'rxjs';
import { isUnanswered } from '../../../core/api/unanswered';

const PAUSE = 3000;
/** The gateway gives up before the work is done. */
const PATIENCE = 30_000;

/** The back end has answered, and said no. */
export const isRefused = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && !isUnanswered(error);

/**
 * For a step that may arrive twice: without an answer it is sent again, for half a minute at most. `isOnce`: what can
 * be done only once, and is refused then, was done the first time.
 */
export const untilAnswered = <T>({ isOnce = false, patience = PATIENCE } = {}): OperatorFunction<
  T,
  T | null
> => {
  return (step$) =>
    defer((): Observable<T | null> => {
      const end = Date.now() + patience;
      let isLost = false;
      return step$.pipe(
        retry({
          delay: (error: unknown) => {
            if (!isUnanswered(error) || Date.now() >= end) return throwError(() => error);
            isLost = true;
            return timer(PAUSE);
          },
        }),
        catchError((error: unknown) => {
          if (isOnce && isLost && isRefused(error) && error.status < 500) return of(null);
          throw error;
        }),
      );
    });
};
