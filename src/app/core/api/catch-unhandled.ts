import { catchError, Observable, OperatorFunction } from 'rxjs';
import { isHandled } from './handled-error';

/** `catchError` for every error but a `HandledError`, for which the customer already sees a page. */
export const catchUnhandled = <T, R>(
  handle: (error: unknown) => Observable<R>,
): OperatorFunction<T, T | R> =>
  catchError((error: unknown) => {
    if (isHandled(error)) throw error;
    return handle(error);
  });
