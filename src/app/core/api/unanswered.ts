import { HttpErrorResponse } from '@angular/common/http';

/**
 * No answer came, the gateway has not waited for it, or it is one that nobody can read: what was sent may
 * have arrived.
 */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  ([0, 502, 504].includes(error.status) || (error.status >= 200 && error.status < 300));

/** The back end says no. After any other failure, a reply that says nothing too, it may have taken what was sent. */
export const isRefusal = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse && !isUnanswered(error);
