import { MONTHS } from '../../core/date-formats';
import { inLima, localDay } from '../../core/dates';

/** Data that a line has used in one month. */
export interface UsageBucketCounter {
  /** Month: "2024-05", perhaps with more behind it. */
  name: string;
  /** Use in gigabytes. */
  value: number;
}

export interface MonthlyUsageBar {
  month: string;
  year: string;
  value: number;
  /** Use as the customer reads it, in whole gigabytes. */
  label: string;
}

/** True when a month has a figure. A missing figure does not mean 0 GB. */
export const isKnown = ({ name, value }: Partial<UsageBucketCounter>): boolean =>
  /^\d{4}-\d/.test(String(name)) && /\d/.test(String(value));

/** First and last day of the six whole months before this one. */
export function getDates(today = inLima()): { start: string; end: string } {
  const [year, month] = [today.getFullYear(), today.getMonth()];
  return {
    start: localDay(new Date(year, month - 6, 1)),
    end: localDay(new Date(year, month, 0)),
  };
}

export function toBar({ name = '', value }: UsageBucketCounter): MonthlyUsageBar {
  const [year, month] = String(name).split('-');
  const used = Number(value) || 0;
  return {
    month: MONTHS[Number(month) - 1] ?? '',
    year,
    value: used,
    label: `${Math.round(used)}`,
  };
}

/** Top of the scale: the first round number (1, 2 or 5, with zeros) that no bar passes. */
export function scaleFor(bars: readonly MonthlyUsageBar[]): number {
  const most = Math.max(1, ...bars.map(({ value }) => value));
  const step = 10 ** Math.floor(Math.log10(most));
  return step * ([1, 2, 5].find((times) => times * step >= most) ?? 10);
}
