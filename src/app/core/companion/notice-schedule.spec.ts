import { NoticeSchedule, scheduleAfterStart } from './notice-schedule';

const FIRST: NoticeSchedule = { count: 0, marks: [], reset: null };
const day = (number: number) => new Date(2026, 0, 1 + number, 9, 30);

/** Days on which the app asks for permissions when it is opened on the days in `starts`. */
function askedOn(starts: readonly number[]): number[] {
  let schedule = FIRST;
  return starts.filter((number) => {
    const { isDue, ...next } = scheduleAfterStart(schedule, day(number));
    schedule = next;
    return isDue;
  });
}

it.each([
  {
    case: 'every day: weekly five times, then after two months',
    starts: Array.from({ length: 100 }, (_, number) => number),
    asked: [0, 7, 14, 21, 35, 94], // the two months begin on 5 February
  },
  { case: 'twice on the same day', starts: [0, 0, 7, 7], asked: [0, 7] },
  {
    case: 'after a month of absence: the weeks begin again',
    starts: [0, 7, 40, 46, 47],
    asked: [0, 7, 47],
  },
  { case: 'after a long absence', starts: [0, 7, 14, 28 + 50], asked: [0, 7, 14, 78] },
])('asks for permissions when the app is opened $case', ({ starts, asked }) => {
  expect(askedOn(starts)).toEqual(asked);
});
