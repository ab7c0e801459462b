import type { Recorded } from '../src/app/platform/recorder.ts';

/**
 * Runs in the page before the app, and checks each report to analytics as it goes out. A wrong one becomes an error on
 * the console. A report may lack a value, and a time may be 0: work without a request takes less than a millisecond.
 */
export function watchReports(): void {
  const dimensions = new Set<unknown>();
  const recorded: Recorded[] = [];

  /** True for a text made with a missing value. "null" alone is right: the operator expects it for no value. */
  const isBroken = (value: unknown): boolean =>
    typeof value === 'string'
      ? value !== 'null' && /(?<![\w/])(undefined|null|NaN)(?![\w/])/.test(value)
      : Number.isNaN(value) ||
        (!!value && typeof value === 'object' && Object.values(value).some(isBroken));

  /** True for a time that is negative, or longer than the page has existed. A journey may have set the clock ahead. */
  const isImpossible = (time: unknown) => {
    const age = Math.max(performance.now(), Date.now() - performance.timeOrigin);
    return time !== undefined && !(Number(time) >= 0 && Number(time) <= age + 1);
  };

  function faultOf({ to, what, with: details }: Recorded): string | undefined {
    if (!['ga', 'firebase', 'swrve', 'adjust', 'newrelic'].includes(to)) return undefined;
    if (/Error$/.test(what)) return undefined; // an error may have any text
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

/** Report by its name, or by "category / action / label", with its parameters or dimensions. */
export type Report = [name: string, details?: Record<string, unknown>];

/** Reports that analytics have received, in their order. */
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
