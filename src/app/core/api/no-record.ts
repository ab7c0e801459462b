import { HttpErrorResponse } from '@angular/common/http';

/**
 * True for the error with which a back end says that it knows no such customer. It comes as a 401, though
 * nothing is wrong with the token.
 */
export const isNoRecord = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  error.status === 401 &&
  (error.error as { exceptionId?: string } | null)?.exceptionId === 'SVC1006';
