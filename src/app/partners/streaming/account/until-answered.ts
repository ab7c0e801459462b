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
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- it is sent again
import { isRefusal, isUnanswered } from '../../../core/api/unanswered';

const PAUSE = 3000;
/** The gateway gives up before the work is done. */
const PATIENCE = 30_000;

/**
 * In place of `orFound()` for a step that may arrive twice, and that the next one needs: without an answer it is sent
 * again, for half a minute and once more by whoever comes back later. `isOnce`: what can be done only once, and is
 * refused then, was done the first time.
 */
export const untilAnswered =
  <T>({ isOnce = false, patience = PATIENCE } = {}): OperatorFunction<T, T | null> =>
  (step$) =>
    defer((): Observable<T | null> => {
      let end: number | undefined; // counts from the first lost answer, however long that took
      let sentAt = 0;
      return defer(() => {
        sentAt = Date.now();
        return step$;
      }).pipe(
        retry({
          delay: (error: unknown) => {
            if (!isUnanswered(error)) return throwError(() => error);
            end ??= Date.now() + patience;
            return patience && sentAt < end ? timer(PAUSE) : throwError(() => error);
          },
        }),
        catchError((error: unknown) => {
          if (isOnce && end && isRefusal(error) && error.status < 500) return of(null);
          throw error;
        }),
      );
    });
