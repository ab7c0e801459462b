import { HttpErrorResponse } from '@angular/common/http';

/** Statuses of a request whose answer did not come, or whose gateway stopped waiting for it. */
export const NO_ANSWER: readonly number[] = [0, 502, 504];

/** True when no answer came, the gateway stopped waiting for it, or it cannot be read: the request may have arrived. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  (NO_ANSWER.includes(error.status) || (error.status >= 200 && error.status < 300));

/** True when the back end has refused the request. After any other failure it may have taken the request. */
export const isRefusal = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && !isUnanswered(error);
