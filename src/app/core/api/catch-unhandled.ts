import { catchError, Observable, OperatorFunction } from 'rxjs';
import { isHandled } from './handled-error';

/** `catchError` for all but `HandledError`: the customer already sees a page for that, and callers only tidy up. */
export const catchUnhandled = <T, R>(
  handle: (error: unknown) => Observable<R>,
): OperatorFunction<T, T | R> =>
  catchError((error: unknown) => {
    if (isHandled(error)) throw error;
    return handle(error);
  });
