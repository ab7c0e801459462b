import { HttpErrorResponse, HttpResponse } from '@angular/common/http';

/**
 * A failed request as a reply with its status (0 when no answer came) and no body, for callers that
 * decide by these. Errors that the customer already sees a page for stay errors, with their mark.
 */
export function failedReply(error: unknown): HttpResponse<null> {
  if (!(error instanceof HttpErrorResponse)) throw error;
  const { status, statusText, headers, url } = error;
  return new HttpResponse({ body: null, status, statusText, headers, url: url ?? undefined });
}
