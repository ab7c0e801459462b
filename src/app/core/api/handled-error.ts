/**
 * The request failed and the customer already sees why: the interceptors have opened a page for it.
 * Callers only tidy up (spinners, busy states) and neither navigate nor open a modal.
 */
export class HandledError extends Error {
  override readonly name = 'HandledError';
}

export const isHandled = (error: unknown): error is HandledError => error instanceof HandledError;

/** Code that a customer can tell an adviser, such as "MSPCH-500": the step's prefix and the HTTP status, if any. */
export function errorCode(prefix: string, error: unknown): string {
  const status = (error as { status?: unknown } | null)?.status;
  return `${prefix}-${typeof status === 'number' ? status : ''}`;
}
