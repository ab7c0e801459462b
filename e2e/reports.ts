import type { Recorded } from '../src/app/platform/recorder.ts';

/**
 * Runs in the page, before the app, and looks at each report to analytics as it goes out. What none may say becomes an
 * error on the console. A value may be missing, and a time may round to 0: the phone alone needs no longer.
 */
export function watchReports(): void {
  const dimensions = new Set<unknown>();
  const recorded: Recorded[] = [];

  /** A text made with a value that was not there. "null" alone is what the operator's reports expect for none. */
  const isBroken = (value: unknown): boolean =>
    typeof value === 'string'
      ? value !== 'null' && /(?<![\w/])(undefined|null|NaN)(?![\w/])/.test(value)
      : Number.isNaN(value) ||
        (!!value && typeof value === 'object' && Object.values(value).some(isBroken));

  /** Nothing loads for longer than the page is there, or ends before it has begun. A journey may sleep for hours. */
  const isImpossible = (time: unknown) => {
    const age = Math.max(performance.now(), Date.now() - performance.timeOrigin);
    return time !== undefined && !(Number(time) >= 0 && Number(time) <= age + 1);
  };

  function faultOf({ to, what, with: details }: Recorded): string | undefined {
    if (!['ga', 'firebase', 'swrve', 'adjust', 'newrelic'].includes(to)) return undefined;
    if (/Error$/.test(what)) return undefined; // its words are its own
    if (to !== 'ga') {
      const about: Record<string, unknown> = { ...(details as object), 'load.error.message': '' };
      if (isBroken(about)) return 'a value that was not there';
      const times = [about['tiempo_carga'], about['load.time'], about['action.duration']];
      return times.some(isImpossible) ? 'an impossible time' : undefined;
    }
    if (isBroken(details)) return 'a value that was not there';
    const [first, section, label] = details as unknown[];
    if (what === 'event') {
      dimensions.clear();
      const isTime = first === 'tiempo de carga' && section !== 'hora inicio';
      return isTime && isImpossible(parseFloat(String(label))) ? 'an impossible time' : undefined;
    }
    if (dimensions.has(first)) return 'a dimension of another event';
    dimensions.add(first);
    return undefined;
  }

  recorded.push = (...reports) => {
    for (const report of reports) {
      const fault = faultOf(report);
      if (fault) console.error(`analytics learn ${fault}: ${JSON.stringify(report)}`);
    }
    return Array.prototype.push.apply(recorded, reports);
  };
  (globalThis as { recorded?: Recorded[] }).recorded = recorded;
}

/** A name, or "category / action / label", with its parameters or dimensions. */
export type Report = [name: string, details?: Record<string, unknown>];

/** What analytics have learnt, in this order. */
export function reportsOf(recorded: readonly Recorded[]): Report[] {
  const reports: Report[] = [];
  for (const { to, what, with: details } of recorded) {
    if (what === 'dimension') {
      const [number, value] = details as [number, unknown];
      reports.at(-1)![1]![number] = value;
    } else if (to === 'ga') reports.push([(details as string[]).join(' / '), {}]);
    else if (to === 'firebase') reports.push([what, { ...(details as object) }]);
  }
  return reports;
}
