import { parseLocal, todayInLima } from '../../../core/dates';

/** The same day some months later, or the last day of a month that is shorter. */
function inMonths(day: Date, months: number): Date {
  const [year, month] = [day.getFullYear(), day.getMonth() + months];
  const lastDay = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(day.getDate(), lastDay));
}

/**
 * Time that a line has to wait until its plan may change: "2 meses", "un día". Empty when it may change now, or when
 * the start of its plan is unknown.
 */
export function waitingTime(startDate: string | undefined, months: number): string {
  const start = parseLocal(startDate ?? '');
  if (Number.isNaN(start.getTime())) return '';
  const today = todayInLima();
  const eligible = inMonths(start, months);
  if (today >= eligible) return '';
  let left = 0;
  while (inMonths(today, left + 1) <= eligible) left++;
  if (left) return left > 1 ? `${left} meses` : 'un mes';
  const days = Math.round((eligible.getTime() - today.getTime()) / 86_400_000);
  return days > 1 ? `${days} días` : 'un día';
}
