import { parseLocal } from '../../core/dates';
import { getDates, scaleFor, toBar } from './months';

it.each([
  ['2025-03-31', '2024-09-01', '2025-02-28'],
  ['2024-03-31', '2023-09-01', '2024-02-29'],
  ['2025-01-01', '2024-07-01', '2024-12-31'],
  ['2025-08-31', '2025-02-01', '2025-07-31'],
])('on %s the chart runs from %s to %s', (today, start, end) => {
  expect(getDates(parseLocal(`${today} 23:30:00`))).toEqual({ start, end });
});

it.each([
  ['2025-01', 2.5, 'Ene', '2025', '3'],
  ['2024-12-extra', 2.49, 'Dic', '2024', '2'],
])('the bar for "%s" with %s GB', (name, value, month, year, label) => {
  expect(toBar({ name, value })).toEqual({ month, year, value, label });
});

it.each([
  [0, 1],
  [1.2, 2],
  [20, 20],
  [104.2, 200],
  [730, 1000],
])('the scale for %s GB ends at %s', (value, scale) => {
  expect(scaleFor([toBar({ name: '2025-01', value })])).toBe(scale);
});
