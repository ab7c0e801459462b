import { HttpErrorResponse, HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { filter, throwError, timeout } from 'rxjs';

const LIMIT = 60_000;
/** For what is ordered or paid: the work behind it takes longer, and must not be sent twice. */
const ORDER_LIMIT = 90_000;

/** Operations that order or pay something, by a part of their address. */
const ORDERS = [
  '/packagemobile',
  '/contingent',
  '/regulatorytransaction',
  '/transactionevent',
  '/events',
  '/createWO',
  '/generatewebviewtoken',
  '/canjearBono',
  '/amazonprime/',
  '/createInv',
  '/subscribe/',
  '/validateLineInv',
  '/acceptCondition',
  '/Disenroll',
];

/** A request that nobody answers ends like one without an answer: status 0. */
export const timeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const isOrder = request.method !== 'GET' && ORDERS.some((part) => request.url.includes(part));
  return next(request).pipe(
    filter(({ type }) => type !== HttpEventType.Sent), // comes at once, and is no answer
    timeout({
      first: isOrder ? ORDER_LIMIT : LIMIT,
      with: () =>
        throwError(
          () => new HttpErrorResponse({ status: 0, statusText: 'Timeout', url: request.url }),
        ),
    }),
  );
};
