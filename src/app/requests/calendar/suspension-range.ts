import { localDay } from '../../core/dates';

/** The first and the last suspended day, as local midnights. */
export interface DateRange {
  from: Date;
  to: Date;
}

/** While it is being chosen: the first tap begins a range, and the second ends it. */
export interface OpenRange {
  from: Date;
  to: Date | null;
}

export interface RangeRules {
  /** Days after today that cannot be chosen. */
  blockedDays: number;
  /** The suspension begins tomorrow, and only its end is chosen. */
  isStartFixed: boolean;
  maxDays: number;
}

const DAY = 86_400_000;
const MIN_DAYS = 15;
/** A suspension begins this many days from today at the latest. */
const LAST_START = 30;
/** Between which days from today a service can go. */
export const CANCELLATION_DAYS = { first: 7, last: 29 };
const MONTHS = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'set', 'oct', 'nov', 'dic'];

export const addDays = (day: Date, days: number) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + days);

/** Both ends count; a change of the clocks does not. */
export const countDays = ({ from, to }: DateRange) =>
  Math.round((to.getTime() - from.getTime()) / DAY) + 1;

export const monthName = (day: Date) => MONTHS[day.getMonth()];

/** "10 de may - 24 de may" */
export const rangeText = ({ from, to }: DateRange) =>
  [from, to].map((day) => `${day.getDate()} de ${monthName(day)}`).join(' - ');

const firstDay = (today: Date, { blockedDays }: RangeRules) => addDays(today, blockedDays + 1);

/** Days pass while a form or its summary stays open: whether a range can no longer begin as it was chosen. */
export function isLate({ from }: DateRange, today: Date, rules: RangeRules): boolean {
  const first = firstDay(today, rules);
  return rules.isStartFixed ? +from !== +first : from < first;
}

/** What the form holds, as long as it can still be chosen; else the shortest range there is. */
export function startRange(held: DateRange | null, today: Date, rules: RangeRules): DateRange {
  if (held && !isLate(held, today, rules)) return held;
  const from = firstDay(today, rules);
  return { from, to: addDays(from, MIN_DAYS - 1) };
}

export function canChoose(day: Date, today: Date, rules: RangeRules): boolean {
  const first = firstDay(today, rules);
  return day >= (rules.isStartFixed ? addDays(first, MIN_DAYS - 1) : first);
}

export function tapped(range: OpenRange, day: Date, { isStartFixed }: RangeRules): OpenRange {
  if (isStartFixed) return { ...range, to: day };
  if (range.to) return { from: day, to: null };
  return day < range.from ? { from: day, to: range.from } : { ...range, to: day };
}

export interface RangeVerdict {
  isValid: boolean;
  /** "15 días", or what is wrong. */
  count: string;
  note: string;
}

export function judge(range: OpenRange, today: Date, { maxDays }: RangeRules): RangeVerdict {
  const { from, to } = range;
  const lastStart = addDays(today, LAST_START);
  if (from > lastStart) {
    const day = String(lastStart.getDate()).padStart(2, '0');
    const month = lastStart.toLocaleDateString('es', { month: 'long' });
    return {
      isValid: false,
      count: 'Fecha de inicio se puede mover hasta el',
      note: `${day} de ${month}`,
    };
  }
  if (!to) return { isValid: false, count: '', note: '' };
  const days = countDays({ from, to });
  const note = `${maxDays} días máximo`;
  if (days < MIN_DAYS) return { isValid: false, count: `${MIN_DAYS} días mínimo`, note };
  return { isValid: days <= maxDays, count: `${days} días`, note: days > maxDays ? note : '' };
}

/** Where a day stands in a range, for the eye. */
export function partOf(day: string, { from, to }: OpenRange): string {
  const [first, last] = [localDay(from), to ? localDay(to) : ''];
  const ends = `${day === first ? 'from' : ''} ${day === last ? 'to' : ''}`;
  return ends.trim() || (last && day > first && day < last ? 'between' : '');
}
