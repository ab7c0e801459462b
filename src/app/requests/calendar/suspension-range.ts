import { localDay } from '../../core/dates';

/** The first and the last suspended day, as local midnights. */
export interface DateRange {
  from: Date;
  to: Date;
}

/** Range while it is being chosen: the first tap begins it, and the second ends it. */
export interface OpenRange {
  from: Date;
  to: Date | null;
}

export interface RangeRules {
  /** Days after today that cannot be chosen. */
  blockedDays: number;
  /** True when the suspension begins tomorrow, and only its end is chosen. */
  isStartFixed: boolean;
  maxDays: number;
}

const DAY = 86_400_000;
const MIN_DAYS = 15;
/** Days from today to the last day on which a suspension can begin. */
const LAST_START = 30;
/** First and last day for a cancellation, counted from today. */
export const CANCELLATION_DAYS = { first: 7, last: 29 };
const MONTHS = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'set', 'oct', 'nov', 'dic'];

export const addDays = (day: Date, days: number) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + days);

/** Number of days in a range, with both ends; a change of the clocks does not count. */
export const countDays = ({ from, to }: DateRange) =>
  Math.round((to.getTime() - from.getTime()) / DAY) + 1;

export const monthName = (day: Date) => MONTHS[day.getMonth()];

/** Range in words: "10 de may - 24 de may". */
export const rangeText = ({ from, to }: DateRange) =>
  [from, to].map((day) => `${day.getDate()} de ${monthName(day)}`).join(' - ');

const firstDay = (today: Date, { blockedDays }: RangeRules) => addDays(today, blockedDays + 1);

/** Range to begin with: the form's if it can still be chosen, otherwise the earliest and shortest one. */
export function startRange(held: DateRange | null, today: Date, rules: RangeRules): DateRange {
  const from = firstDay(today, rules);
  const holds = held && (rules.isStartFixed ? +held.from === +from : held.from >= from);
  return holds ? held : { from, to: addDays(from, MIN_DAYS - 1) };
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
  /** Number of days: "15 días"; or what is wrong with the range. */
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

/** Place of a day in a range, as `looks` of the calendar names it. */
export function partOf(day: string, { from, to }: OpenRange): string {
  const [first, last] = [localDay(from), to ? localDay(to) : ''];
  const ends = `${day === first ? 'from' : ''} ${day === last ? 'to' : ''}`;
  return ends.trim() || (last && day > first && day < last ? 'between' : '');
}
