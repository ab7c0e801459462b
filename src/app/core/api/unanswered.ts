import { HttpErrorResponse } from '@angular/common/http';

/** No answer came, or the gateway has not waited for it: what was sent may have arrived. */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && [0, 502, 504].includes(error.status);
