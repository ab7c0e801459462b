const MINUTE = 60_000;

/** A lock ends with a minute: until the current one has passed, the time counts as ahead. */
export const isTimeInFuture = (time?: number | null) =>
  !!time && Math.floor(Date.now() / MINUTE) * MINUTE < time;

/** Reads "DD-MM-YYYY HH:mm" as a local time. */
export function parseDayMonthYearTime(text: string): Date {
  const [day, month, year, hours, minutes] = text.split(/[-: ]/).map(Number);
  return new Date(year, month - 1, day, hours, minutes);
}
