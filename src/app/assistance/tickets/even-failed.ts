import { catchError, EMPTY, of, OperatorFunction } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';

/**
 * Lets a failed request pass as null, so that it never stops the customer, unless core has opened a page for
 * it.
 */
export const evenFailed = <T>(): OperatorFunction<T, T | null> =>
  catchError((error: unknown) => (isHandled(error) ? EMPTY : of(null)));
