import { environment } from '../../environments/environment';

export interface Recorded {
  /** Who was told: "ga", "firebase", "exit", … */
  to: string;
  what: string;
  with?: unknown;
}

/**
 * Notes what a browser or a test cannot do: send to analytics services, leave the app, open other apps. Tests read
 * `recorded`, and developers see the same lines in the console.
 */
export function record(to: string, what: string, details?: unknown): void {
  if (!environment.recorder) return;
  const heard = globalThis as { recorded?: Recorded[] };
  (heard.recorded ??= []).push({ to, what, with: details });
  if (!environment.production) console.debug(`${to}: ${what}`, details ?? '');
}
