import { localDay, localMoment, parseLocal } from '../dates';

/** First day of a week in which the notice may come again. `duration` is true until the notice has come. */
export interface NoticeMark {
  duration: boolean;
  time: string;
}

export interface NoticeSchedule {
  /** How often the permissions have been checked in this cycle. */
  count: number;
  marks: NoticeMark[];
  /** Last start with a count of four. The two months without checks begin there. */
  reset: string | null;
}

const LONG_ABSENCE = 7 * 7 * 86_400_000;
const LAST = 4;
const MONTHS_OF_REST = 2;

/**
 * Returns the schedule after a start of the app, and whether this start checks the permissions. The first start checks
 * them, then one start a week. After the fifth check the app waits two months, and begins again.
 */
export function scheduleAfterStart(
  { count, marks, reset }: NoticeSchedule,
  now: Date,
): NoticeSchedule & { isDue: boolean } {
  const restart = { count: 1, marks: marksFrom(now), reset, isDue: true };
  if (!count || !marks.length) return restart;
  if (count > LAST) {
    const isRested = !reset || localDay(now) >= restedOn(parseLocal(reset));
    return isRested ? restart : { count, marks, reset, isDue: false };
  }
  if (count === LAST) reset = localMoment(now).slice(0, -3);
  const reached = marks.filter(({ time }) => time <= localDay(now)).length;
  if (reached === marks.length) {
    const isDue = now.getTime() - parseLocal(marks.at(-1)!.time).getTime() > LONG_ABSENCE;
    return { count: count + Number(isDue), marks: marksFrom(now), reset, isDue };
  }
  const isDue = !!marks[reached - 1]?.duration;
  const spent = marks.map((mark, i) => (i === reached - 1 ? { ...mark, duration: false } : mark));
  return { count: count + Number(isDue), marks: spent, reset, isDue };
}

function marksFrom(now: Date): NoticeMark[] {
  return [1, 2, 3, 4].map((week) => {
    const day = new Date(now);
    day.setDate(day.getDate() + 7 * week);
    return { duration: true, time: localDay(day) };
  });
}

function restedOn(reset: Date): string {
  const day = new Date(reset.getFullYear(), reset.getMonth() + MONTHS_OF_REST, reset.getDate());
  if (day.getDate() !== reset.getDate()) day.setDate(0); // a shorter month
  return localDay(day);
}
