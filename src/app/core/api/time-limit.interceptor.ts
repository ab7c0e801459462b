import { HttpErrorResponse, HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { filter, throwError, timeout } from 'rxjs';
import { PURPOSE } from './purpose';

const LIMIT = 60_000;
/** Limit for orders and payments: the back end needs longer for them, and they must not be sent twice. */
const ORDER_LIMIT = 90_000;

/** Ends a request that takes too long as if no answer had come: with status 0. */
export const timeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  return next(request).pipe(
    filter(({ type }) => type !== HttpEventType.Sent), // comes at once, and is no answer
    timeout({
      first: request.context.get(PURPOSE) === 'order' ? ORDER_LIMIT : LIMIT,
      with: () =>
        throwError(
          () => new HttpErrorResponse({ status: 0, statusText: 'Timeout', url: request.url }),
        ),
    }),
  );
};
