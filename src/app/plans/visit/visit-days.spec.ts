import { turnText, visitMonths } from './visit-days';

const slot = (start: string, name: string) => ({ id: start + name, start, name });
const marks = (now: Date, closed = 0, slots: ReturnType<typeof slot>[] = []) =>
  visitMonths(slots, closed, now).map(({ title, blanks, days }) => [
    title,
    blanks,
    days.map(({ day, mark }) => day + mark.charAt(0)).join(' '),
  ]);

it.each<[string, Date, unknown[]]>([
  [
    'a Monday: this week and the next',
    new Date(2026, 5, 8),
    [['Junio - 2026', 0, '8t 9c 10f 11c 12c 13c 14c 15c 16c 17c 18c 19c 20c 21c']],
  ],
  [
    'the last Sunday of a month: the free days are in the next one',
    new Date(2026, 4, 31),
    [
      ['Mayo - 2026', 0, '25p 26p 27p 28p 29p 30p 31t'],
      ['Junio - 2026', 0, '1c 2c 3f 4c 5c 6c 7c'],
    ],
  ],
])('shows the days on %s', (_, now, months) => {
  const slots = [slot('2026-06-10', 'AM'), slot('2026-06-03', 'PM'), slot('2026-06-04', 'X')];
  expect(marks(now, 0, slots)).toEqual(months);
});

it('keeps the first days closed, even when they have free times', () => {
  const slots = ['2026-06-09', '2026-06-10', '2026-06-11'].map((day) => slot(day, 'AM'));
  expect(marks(new Date(2026, 5, 8), 2, slots)[0][2]).toContain('9c 10c 11f');
});

it.each([
  [17, ['AM', 'PM']],
  [18, ['PM']],
])('at %s:00 the day after tomorrow offers %s', (hour, turns) => {
  const slots = ['AM', 'PM'].map((name) => slot('2026-06-10', name));
  const [{ days }] = visitMonths(slots, 0, new Date(2026, 5, 8, hour));
  expect(days[2].turns).toEqual(turns);
});

it('says the hours of a turn, where they are known', () => {
  const legend = [{ id: 'AM', start: '09:30:00', end: '14:00:00' }];
  expect(turnText('AM', legend)).toBe('Turno mañana - De 9am a 2pm');
  expect(turnText('PM', legend)).toBe('Turno tarde');
});
