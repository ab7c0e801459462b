import { isTimeInFuture, lockEnd } from '../core/session/lock-times';

export const CODES_ALLOWED = 5;

/**
 * Number of failed codes: wrong, expired, or asked for again. `stored` is that number or, after the fifth, the end of
 * the lock. Until that time the number stays 5, and then it starts again at 0.
 */
export function failedCodes(stored: number | null): number {
  if (!stored || stored <= CODES_ALLOWED) return stored ?? 0;
  return isTimeInFuture(stored) ? CODES_ALLOWED : 0;
}

/** Value to store after one more failed code. */
export function countFailedCode(stored: number | null): number {
  const count = failedCodes(stored);
  if (count === CODES_ALLOWED) return stored!;
  return count + 1 === CODES_ALLOWED ? lockEnd() : count + 1;
}

/** Finds the code in a message of the operator, which may write "código" without its accent. */
export function codeInMessage(text: string): string | undefined {
  if (!text.includes('Mi Zelkoran')) return undefined;
  return [/código\S* (\S+)/, /codigo\S* (\S+)/]
    .map((place) => place.exec(text)?.[1].replaceAll(',', ''))
    .find((code) => /^\d{4}$/.test(code ?? ''));
}
