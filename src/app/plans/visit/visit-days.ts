import { localDay } from '../../core/dates';

export type Turn = 'AM' | 'PM';

/** A free time of the technicians, or the hours of a turn. */
export interface VisitSlot {
  id: string;
  /** "AM" or "PM"; a time with another name cannot be chosen. */
  name?: string;
  /** Day of a free time, "YYYY-MM-DD"; for a turn the hour when it begins, "HH:mm:ss". */
  start?: string;
  end?: string;
}

export interface VisitDay {
  /** Local day: "YYYY-MM-DD". */
  date: string;
  day: number;
  mark: 'past' | 'today' | 'free' | 'closed';
  turns: Turn[];
}

export interface VisitMonth {
  title: string;
  /** Empty cells before the month's first day: weeks begin on Monday. */
  blanks: number;
  days: VisitDay[];
}

const WINDOW = 14;
const EVENING = 18;

const daysFrom = (day: Date, days: number) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + days);
/** Days since Monday: 0 on a Monday itself. */
const sinceMonday = (day: Date) => (day.getDay() + 6) % 7;

/** Last day for which visits can be booked: the Sunday of next week. */
export const lastDay = (today: Date) => daysFrom(today, WINDOW - 1 - sinceMonday(today));

/**
 * Days of this week and the next, month by month. Today and the `closedDays` after it cannot be booked. After 18:00 the
 * morning of the day after tomorrow cannot be booked either.
 */
export function visitMonths(
  slots: readonly VisitSlot[],
  closedDays: number,
  now: Date,
): VisitMonth[] {
  const monday = -sinceMonday(now);
  const months: VisitMonth[] = [];
  for (let offset = monday; offset < monday + WINDOW; offset++) {
    const date = daysFrom(now, offset);
    const text = localDay(date);
    const has = (turn: Turn) => slots.some(({ name, start }) => name === turn && start === text);
    const isFree = offset > 0 && offset > closedDays && (has('AM') || has('PM'));
    const isTooLate = offset === 2 && now.getHours() >= EVENING;
    const day: VisitDay = {
      date: text,
      day: date.getDate(),
      mark: offset === 0 ? 'today' : isFree ? 'free' : offset < 0 ? 'past' : 'closed',
      turns: isFree
        ? (['AM', 'PM'] as const).filter((turn) => has(turn) && !(turn === 'AM' && isTooLate))
        : [],
    };
    if (!months.length || date.getDate() === 1)
      months.push({ title: monthTitle(date), blanks: sinceMonday(date), days: [] });
    months.at(-1)!.days.push(day);
  }
  return months;
}

function monthTitle(date: Date): string {
  const month = date.toLocaleDateString('es', { month: 'long' });
  return `${month.charAt(0).toUpperCase()}${month.slice(1)} - ${date.getFullYear()}`;
}

/** Hour in words: "09:30:00" is "9am". */
export function hourText(time: string, digits = 1): string {
  const hour = Number(time.split(':')[0]);
  return `${String(hour % 12 || 12).padStart(digits, '0')}${hour < 12 ? 'am' : 'pm'}`;
}

/** Turn in words: "Turno mañana - De 9am a 2pm", or "Turno mañana" when its hours are unknown. */
export function turnText(turn: Turn, legend: readonly VisitSlot[]): string {
  const name = turn === 'AM' ? 'Turno mañana' : 'Turno tarde';
  const { start, end } = legend.find(({ id }) => id === turn) ?? {};
  return start && end ? `${name} - De ${hourText(start)} a ${hourText(end)}` : name;
}
