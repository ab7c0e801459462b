import { isTimeInFuture, lockEnd } from '../core/session/lock-times';

export const CODES_ALLOWED = 5;

/**
 * Counts wrong, expired and new codes by what is stored: their number, or the end of the lock that the fifth
 * has started. While it runs the limit stays reached; afterwards counting starts anew.
 */
export function codesCounted(stored: number | null): number {
  if (!stored || stored <= CODES_ALLOWED) return stored ?? 0;
  return isTimeInFuture(stored) ? CODES_ALLOWED : 0;
}

/** Value to store after one more code that was wrong, expired or asked for anew. */
export function oneCodeMore(stored: number | null): number {
  const count = codesCounted(stored);
  if (count === CODES_ALLOWED) return stored!;
  return count + 1 === CODES_ALLOWED ? lockEnd() : count + 1;
}

/** The code in a message of the operator's, which may write "código" without its accent. */
export function codeInMessage(text: string): string | undefined {
  if (!text.includes('Mi Zelkoran')) return undefined;
  return [/código\S* (\S+)/, /codigo\S* (\S+)/]
    .map((place) => place.exec(text)?.[1].replaceAll(',', ''))
    .find((code) => /^\d{4}$/.test(code ?? ''));
}
