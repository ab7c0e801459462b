import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { isHandled } from './handled-error';

/**
 * A failed request as a reply with its status (0 when no answer came, or none that can be read) and no
 * body, for callers that decide by these. Errors that the customer already sees a page for stay errors, with their mark.
 */
export function failedReply(error: unknown): HttpResponse<null> {
  if (isHandled(error)) throw error;
  if (!(error instanceof HttpErrorResponse)) return new HttpResponse({ body: null, status: 0 });
  const { status, statusText, headers, url } = error;
  return new HttpResponse({ body: null, status, statusText, headers, url: url ?? undefined });
}
