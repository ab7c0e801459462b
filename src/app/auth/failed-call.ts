import { errorCode } from '../core/api/handled-error';
import { AuthStepResult } from './sign-in-records';

/**
 * What a step reports when a call has failed: which one, and the code that an adviser asks for. No
 * other result has a code, whatever its status. Only a refusal has a status: an answer of 200 that nobody
 * can read has failed, too, and must not pass for a yes.
 */
export function failedCall(
  error: unknown,
  origen: string,
  prefix: string,
): Pick<AuthStepResult, 'status' | 'responseCode' | 'origen' | 'codigo_error'> {
  const { status = 0, error: body } = error as {
    status?: number;
    error?: { responseCode?: string };
  };
  return {
    status: status < 400 ? undefined : status,
    responseCode: body?.responseCode,
    origen,
    codigo_error: errorCode(prefix, error),
  };
}
