import { errorCode } from '../core/api/handled-error';
import { AuthStepResult, FailedCall, Refusal } from './sign-in-records';

/** What a step reports when a call has failed: which one, and the code that an adviser asks for. */
export function failedCall(error: unknown, prefix: string, origen?: string): FailedCall {
  const isBlocked = (error as { status?: number }).status === 423;
  return { as: 'failed', isBlocked, origen, codigo_error: errorCode(prefix, error) };
}

/** HTTP's status and the gateway's own code: "400 202". */
export function gatewayCode(error: unknown): string {
  const { status, error: body } = error as { status?: number; error?: { responseCode?: string } };
  return `${status} ${body?.responseCode}`;
}

/**
 * Tells a refusal from a failure. `refusals`: what a call says against the customer's entry, by the gateway's
 * code or the status alone.
 */
export function refusedOrFailed(
  refusals: Readonly<Partial<Record<string, Refusal>>>,
  ...[error, prefix, origen]: Parameters<typeof failedCall>
): AuthStepResult<'refused'> {
  const code = gatewayCode(error);
  const reason = refusals[code] ?? refusals[code.split(' ')[0]];
  return reason ? { as: 'refused', reason } : failedCall(error, prefix, origen);
}
