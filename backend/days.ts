const DAY = 86_400_000;

/** Local day in Peru (UTC-5, no summer time) so many days from today, as YYYY-MM-DD. */
export function inDays(days: number): string {
  return new Date(Date.now() + days * DAY - 5 * 3_600_000).toISOString().slice(0, 10);
}

/** Milliseconds until the next day begins in Peru. */
export const untilTomorrow = () => Date.parse(`${inDays(1)}T00:00:00-05:00`) - Date.now();

/**
 * Day in Peru of a date with time, which may have another offset. A text without a time is a day in Peru
 * already.
 */
const dayOf = (moment: string) =>
  moment.includes('T')
    ? new Date(Date.parse(moment) - 5 * 3_600_000).toISOString().slice(0, 10)
    : moment.slice(0, 10);

/** True when a suspension can begin on that day: tomorrow at the earliest. */
export const isAhead = (moment: unknown) => typeof moment === 'string' && dayOf(moment) > inDays(0);

/** Date and time so many days from today, as the back office writes them for customers: "05/06/2026 10:30". */
export const momentOf = (days: number) => `${inDays(days).split('-').reverse().join('/')} 10:30`;
