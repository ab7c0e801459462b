import { errorCode } from '../core/api/handled-error';
import { AuthStepResult } from './sign-in-records';

/**
 * What a step reports when a call has failed: which one, and the code that an adviser asks for. No
 * other result has a code, whatever its status.
 */
export function failedCall(
  error: unknown,
  origen: string,
  prefix: string,
): Pick<AuthStepResult, 'status' | 'responseCode' | 'origen' | 'codigo_error'> {
  const { status, error: body } = error as { status?: number; error?: { responseCode?: string } };
  return {
    status,
    responseCode: body?.responseCode,
    origen,
    codigo_error: errorCode(prefix, error),
  };
}
