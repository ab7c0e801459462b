import { inLima } from '../../core/dates';

/** Day on which the cycle of this month begins. A short month has no 31st: there it is the last day. */
function cycleStart(year: number, month: number, cycleDay: number): Date {
  const lastDay = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(cycleDay, lastDay));
}

/** The next day on which a product is billed, as "15/03/2025"; nothing for a product without a cycle. */
export function nextBillingDate(cycleBilling: string | number | undefined, today = inLima()) {
  const cycleDay = Number(cycleBilling);
  if (!cycleDay) return '';
  const [year, month] = [today.getFullYear(), today.getMonth()];
  const thisMonth = cycleStart(year, month, cycleDay);
  const next = today < thisMonth ? thisMonth : cycleStart(year, month + 1, cycleDay);
  return `${next.getDate()}/${String(next.getMonth() + 1).padStart(2, '0')}/${next.getFullYear()}`;
}

/** First day of the current cycle. On the cycle day itself this is still the former cycle. */
export function billingCycleStart(cycleBilling: string | number, today = inLima()): Date {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  const thisMonth = cycleStart(year, month, Number(cycleBilling));
  return thisMonth.getDate() < day ? thisMonth : cycleStart(year, month - 1, Number(cycleBilling));
}
