import { environment } from '../../environments/environment';

export interface Recorded {
  /** Who was told: "ga", "firebase", "exit", … */
  to: string;
  what: string;
  with?: unknown;
}

/**
 * Stands in for what a browser or a test cannot take part in: analytics services, leaving the app,
 * other apps. Tests read `recorded`, a developer sees the same lines in the console.
 */
export function record(to: string, what: string, details?: unknown): void {
  if (!environment.recorder) return;
  const heard = globalThis as { recorded?: Recorded[] };
  (heard.recorded ??= []).push({ to, what, with: details });
  if (!environment.production) console.debug(`${to}: ${what}`, details ?? '');
}
