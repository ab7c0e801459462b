import {
  HttpContextToken,
  HttpErrorResponse,
  HttpEventType,
  HttpInterceptorFn,
} from '@angular/common/http';
import { filter, throwError, timeout } from 'rxjs';

const LIMIT = 60_000;
/** For what is ordered or paid: the work behind it takes longer, and must not be sent twice. */
const ORDER_LIMIT = 90_000;

/** What a request is for. */
export interface Purpose {
  /** It orders or pays something. */
  isOrder: boolean;
  /** Who asks expects to lose the network, and goes on by himself: no page for it opens. */
  expectsCut?: boolean;
}

export const PURPOSE = new HttpContextToken<Purpose>(() => ({ isOrder: false }));

/** A request that nobody answers ends like one without an answer: status 0. */
export const timeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  return next(request).pipe(
    filter(({ type }) => type !== HttpEventType.Sent), // comes at once, and is no answer
    timeout({
      first: request.context.get(PURPOSE).isOrder ? ORDER_LIMIT : LIMIT,
      with: () =>
        throwError(
          () => new HttpErrorResponse({ status: 0, statusText: 'Timeout', url: request.url }),
        ),
    }),
  );
};
