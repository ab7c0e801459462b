import {
  addDays,
  canChoose,
  DateRange,
  judge,
  OpenRange,
  rangeText,
  RangeRules,
  startRange,
  tapped,
} from './suspension-range';

const today = new Date(2026, 7, 20);
const inDays = (days: number) => addDays(today, days);
const rules = (more: Partial<RangeRules> = {}): RangeRules => ({
  blockedDays: 5,
  isStartFixed: false,
  maxDays: 60,
  ...more,
});
const range = (from: number, to: number): DateRange => ({ from: inDays(from), to: inDays(to) });
const tomorrow = rules({ blockedDays: 0, isStartFixed: true });

it.each([
  ['nothing', null, rules(), [6, 20]],
  ['nothing, from tomorrow on', null, tomorrow, [1, 15]],
  ['a range of the same form', range(7, 40), rules(), [7, 40]],
  ['a range that has begun meanwhile', range(3, 40), rules(), [6, 20]],
  ['yesterday’s range', range(0, 30), tomorrow, [1, 15]],
] as const)('the range that shows first when the form has %s', (_, held, by, [from, to]) => {
  expect(startRange(held, today, by)).toEqual(range(from, to));
});

it.each([
  { taps: [10, 30], by: rules(), ends: [10, 30], says: '21 días' },
  { taps: [30, 10], by: rules(), ends: [10, 30], says: '21 días' },
  { taps: [10, 10], by: rules(), ends: [10, 10], says: '15 días mínimo, 60 días máximo' },
  { taps: [10, 69], by: rules(), ends: [10, 69], says: '60 días', isValid: true },
  { taps: [10, 70], by: rules(), ends: [10, 70], says: '61 días, 60 días máximo' },
  { taps: [6, 46], by: rules({ maxDays: 40 }), ends: [6, 46], says: '41 días, 40 días máximo' },
  { taps: [30, 50], by: rules(), ends: [30, 50], says: '21 días' },
  {
    taps: [31, 50],
    by: rules(),
    ends: [31, 50],
    says: 'Fecha de inicio se puede mover hasta el, 19 de septiembre',
  },
  { taps: [40, 25], by: tomorrow, ends: [1, 25], says: '25 días' },
  { taps: [61], by: tomorrow, ends: [1, 61], says: '61 días, 60 días máximo' },
  { taps: [12], by: rules(), ends: [12], says: '' },
])('after taps on the days $taps, the calendar says "$says"', ({ taps, by, ends, says }) => {
  let chosen: OpenRange = startRange(null, today, by);
  for (const tap of taps) chosen = tapped(chosen, inDays(tap), by);
  const [from, to] = ends;
  expect(chosen).toEqual({ from: inDays(from), to: to === undefined ? null : inDays(to) });
  const { count, note, isValid } = judge(chosen, today, by);
  expect([count, note].filter(Boolean).join(', ')).toBe(says);
  expect(isValid).toBe(/^\d+ días$/.test(says));
});

it.each([
  [5, rules(), false],
  [6, rules(), true],
  [14, tomorrow, false],
  [15, tomorrow, true],
])('the day in %i days can be chosen under the rules %j: %s', (days, by, expected) => {
  expect(canChoose(inDays(days), today, by)).toBe(expected);
});

it('shortens September to "set", as the bills do', () => {
  expect(rangeText(range(5, 20))).toBe('25 de ago - 9 de set');
});
