import { catchError, Observable, OperatorFunction } from 'rxjs';
import { isHandled } from './handled-error';

/** `catchError` for what the customer does not see yet; callers still hear of the rest, and tidy up. */
export const catchUnhandled = <T, R>(
  handle: (error: unknown) => Observable<R>,
): OperatorFunction<T, T | R> =>
  catchError((error: unknown) => {
    if (isHandled(error)) throw error;
    return handle(error);
  });
