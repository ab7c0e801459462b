import { errorCode } from '../core/api/handled-error';
import { AuthStepResult, FailedCall, Refusal } from './sign-in-records';

/** Report of a failed call. `prefix` begins the code for an adviser ("MSLD"); `origen` names the call in analytics. */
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
 * Tells whether the gateway has refused what the customer typed, or the call has failed. `refusals`: reasons by status
 * and gateway's code ("400 202"), or by the status alone.
 */
export function refusedOrFailed(
  refusals: Readonly<Partial<Record<string, Refusal>>>,
  ...[error, prefix, origen]: Parameters<typeof failedCall>
): AuthStepResult<'refused'> {
  const code = gatewayCode(error);
  const reason = refusals[code] ?? refusals[code.split(' ')[0]];
  return reason ? { as: 'refused', reason } : failedCall(error, prefix, origen);
}
