import { catchError, EMPTY, of, OperatorFunction } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';

/**
 * Turns a failed request into null, so that the customer can go on. Emits nothing when core has already opened a page
 * for the error.
 */
export const nullIfFailed = <T>(): OperatorFunction<T, T | null> =>
  catchError((error: unknown) => (isHandled(error) ? EMPTY : of(null)));
