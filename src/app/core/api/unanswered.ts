import { HttpErrorResponse } from '@angular/common/http';

/** True when no answer came, the gateway stopped waiting for it, or it cannot be read: the request may have arrived. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  ([0, 502, 504].includes(error.status) || (error.status >= 200 && error.status < 300));

/** True when the back end has refused the request. After any other failure it may have taken the request. */
export const isRefusal = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && !isUnanswered(error);
