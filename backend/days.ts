const DAY = 86_400_000;

/** The local day in Peru (UTC-5, no summer time) that many days from today, as YYYY-MM-DD. */
export function inDays(days: number): string {
  return new Date(Date.now() + days * DAY - 5 * 3_600_000).toISOString().slice(0, 10);
}

/** Milliseconds until the next day begins in Peru. */
export const untilTomorrow = () => Date.parse(`${inDays(1)}T00:00:00-05:00`) - Date.now();

/** The day in Peru of a moment, which may come with another place's hour. A text without one is of Peru. */
const dayOf = (moment: string) =>
  moment.includes('T')
    ? new Date(Date.parse(moment) - 5 * 3_600_000).toISOString().slice(0, 10)
    : moment.slice(0, 10);

/** Whether a suspension can begin then: tomorrow at the earliest. */
export const isAhead = (moment: unknown) => typeof moment === 'string' && dayOf(moment) > inDays(0);

/** A moment of that day, as the back office writes it for customers: "05/06/2026 10:30". */
export const momentOf = (days: number) => `${inDays(days).split('-').reverse().join('/')} 10:30`;
