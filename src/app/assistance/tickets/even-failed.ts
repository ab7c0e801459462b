import { catchError, EMPTY, Observable, of } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';

/** A failed update never stops the customer, unless core has opened a page for it. */
export const evenFailed = <T>() =>
  catchError((error: unknown): Observable<T | null> =>
    isHandled(error) ? EMPTY : of<T | null>(null),
  );
