const two = (part: number) => String(part).padStart(2, '0');

/** A local day as "YYYY-MM-DD". */
export function localDay(date = new Date()): string {
  return [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-');
}

/** A local time of day as "HH:mm:ss". */
export function localTime(date = new Date()): string {
  return [date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':');
}

/** A local moment as "YYYY-MM-DD HH:mm:ss", the form in which storage keeps them. */
export function localMoment(date = new Date()): string {
  return `${localDay(date)} ${localTime(date)}`;
}

/**
 * The present time in Lima, as a local date. Orders need Lima's time, but the phone may be in another time zone.
 * `toLimaIso` formats the result.
 */
export function inLima(moment = new Date()): Date {
  const there = new Date(moment.getTime() - 5 * 3_600_000).toISOString();
  return new Date(there.slice(0, -1)); // without the "Z", `Date` takes the text as local time
}

/** Today in Lima, as the start of a local day. */
export const todayInLima = () => parseLocal(localDay(inLima()));

const WRITTEN = /^(\d{4})-(\d\d?)-(\d\d?)(?:[T ](\d\d?):(\d\d?)(?::(\d\d?))?)?/;

/**
 * Reads a day, and its time if it has one, as written: some back ends add a zone ("T00:00:00Z").
 * `new Date('YYYY-MM-DD')` would be midnight in UTC, which is the day before in Peru: a bill that is due today would
 * count as overdue.
 */
export function parseLocal(text: string): Date {
  const [year, month, day, hours = 0, minutes = 0, seconds = 0] =
    WRITTEN.exec(text)
      ?.slice(1)
      .map((part) => Number(part ?? 0)) ?? [];
  return new Date(year, month - 1, day, hours, minutes, seconds);
}
