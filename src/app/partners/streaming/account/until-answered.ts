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
/** Milliseconds during which a request is repeated: the gateway gives up before the work is done. */
const PATIENCE = 30_000;

/**
 * Repeats a request that got no answer, for half a minute, and once more when the customer comes back to the app later.
 * Used in place of `orFound()` for a step that may arrive twice and that the next step needs. `isOnce`: the step can be
 * done only once. When a repeated request is refused, the first one has done it, unless the session was refused.
 */
export const untilAnswered =
  <T>({ isOnce = false, patience = PATIENCE } = {}): OperatorFunction<T, T | null> =>
  (step$) =>
    defer((): Observable<T | null> => {
      let end: number | undefined; // half a minute after the first lost answer: then it gives up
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
          const isDone = isRefusal(error) && error.status < 500 && error.status !== 401;
          if (isOnce && end && isDone) return of(null);
          throw error;
        }),
      );
    });
