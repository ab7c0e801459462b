import { inLima, localDay, localTime, parseLocal } from './dates';

export const MONTHS = [
  'Ene',
  'Feb',
  'Mar',
  'Abr',
  'May',
  'Jun',
  'Jul',
  'Ago',
  'Sep',
  'Oct',
  'Nov',
  'Dic',
];

const PARTS = { DD: { day: '2-digit' }, MMMM: { month: 'long' } } as const;

/** The day in two digits, the name of the month, or the milliseconds since 1970. */
export function formatDate(date: Date | string, pattern: 'DD' | 'MMMM' | 'x'): string {
  const isDay = typeof date === 'string' && date.length === 'YYYY-MM-DD'.length;
  const moment = isDay ? parseLocal(date) : new Date(date);
  return pattern === 'x'
    ? String(moment.getTime())
    : moment.toLocaleDateString('es', PARTS[pattern]);
}

/** Date in the form for orders: "2024-03-05T07:08:09.007-05:00". Takes a chosen day, or a time from `inLima`. */
export function toLimaIso(date = inLima()): string {
  const milliseconds = String(date.getMilliseconds()).padStart(3, '0');
  return `${localDay(date)}T${localTime(date)}.${milliseconds}-05:00`;
}

/** "05/03/2024" */
export const toSlashedDay = (date: Date) => localDay(date).split('-').reverse().join('/');

/** "5 Ene.", by the UTC day: the back ends send midnight in UTC. */
export function formatShortDate(date?: string | Date | null): string {
  if (!date) return '';
  const day = new Date(date);
  return `${day.getUTCDate()} ${MONTHS[day.getUTCMonth()]}.`;
}
