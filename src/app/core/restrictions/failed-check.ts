import { HttpErrorResponse } from '@angular/common/http';

/** Which of the two questions before a sale has failed, debts or orders in flight, and how. */
export function describeFailedCheck({ url, status, error }: HttpErrorResponse): string {
  const { exceptionDetails } = (error ?? {}) as { exceptionDetails?: { component?: string }[] };
  const component = exceptionDetails?.[0]?.component;
  if (component) return component;
  const check = url?.includes('/restrictions') ? 'restrictions' : 'debt';
  return status ? `${check} ${status}` : check;
}
