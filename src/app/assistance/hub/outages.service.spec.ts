import { changeOf } from './outages.service';

const change = (requestType: string, day: string) => ({
  requestType,
  plannedStartTime: `${day}T22:30:00-05:00`,
  plannedEndTime: `${day}T23:45:00-05:00`,
});

it.each([
  [
    'the power cut, not the planned works',
    [change('TTPP', '2026-05-09'), change('CCEE', '2026-05-09')],
    'CCEE',
  ],
  ['no works of tomorrow', [change('TTPP', '2026-05-10')], undefined],
  [
    'nothing when the first change of today is of another kind',
    [change('X', '2026-05-09'), change('TTPP', '2026-05-09')],
    undefined,
  ],
  ['no change without dates', [{ requestType: 'CCEE' }], undefined],
])('the notice of the day names %s', (_, changes, category) => {
  const notice = changeOf(changes, '1', '2026-05-09');
  expect(notice?.category).toBe(category);
  if (notice) expect([notice.hour1, notice.hour2]).toEqual(['22:30', '23:45']);
});
