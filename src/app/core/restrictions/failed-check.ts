import { HttpErrorResponse } from '@angular/common/http';

/** Names the failed check before a sale, for reports: "restrictions 500", "debt", or the back end's own name for it. */
export function describeFailedCheck({ url, status, error }: HttpErrorResponse): string {
  const { exceptionDetails } = (error ?? {}) as { exceptionDetails?: { component?: string }[] };
  const component = exceptionDetails?.[0]?.component;
  if (component) return component;
  const check = url?.includes('/restrictions') ? 'restrictions' : 'debt';
  return status ? `${check} ${status}` : check;
}
