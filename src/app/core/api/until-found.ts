import {
  catchError,
  defer,
  map,
  MonoTypeOperatorFunction,
  of,
  retry,
  throwError,
  timer,
} from 'rxjs';
import { isHandled } from './handled-error';

const PAUSE = 3000;
const PATIENCE = 30_000;

/**
 * For a look-up of what was sent and not answered: the gateway gives up before the operator has done the work.
 * While nothing is found, or the look-up fails, it asks again every few seconds for half a minute. Then the
 * last answer counts: undefined where there is nothing.
 */
export const untilFound =
  <T>(): MonoTypeOperatorFunction<T | undefined> =>
  (found$) =>
    defer(() => {
      const end = Date.now() + PATIENCE;
      const missing = new Error('Nothing is found yet.');
      return found$.pipe(
        map((found) => {
          if (found === undefined) throw missing;
          return found;
        }),
        retry({
          delay: (error: unknown) =>
            isHandled(error) || Date.now() >= end ? throwError(() => error) : timer(PAUSE),
        }),
        catchError((error: unknown) =>
          error === missing ? of(undefined) : throwError(() => error),
        ),
      );
    });
