import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { isHandled } from './handled-error';

/**
 * Turns a failed request into a reply without a body, for callers that decide by the status. The status is 0 when no
 * answer came, or an answer in an unexpected shape. A `HandledError` is thrown again.
 */
export function failedReply(error: unknown): HttpResponse<null> {
  if (isHandled(error)) throw error;
  if (!(error instanceof HttpErrorResponse)) return new HttpResponse({ body: null, status: 0 });
  const { status, statusText, headers, url } = error;
  return new HttpResponse({ body: null, status, statusText, headers, url: url ?? undefined });
}
