import { CellphonePipe } from './cellphone.pipe';

it.each([
  [987654321, '987 654 321'],
  ['98 7654 321', '987 654 321'],
  ['98765', '987 65'],
])('a number given as %j reads %s', (value, shown) =>
  expect(new CellphonePipe().transform(value)).toBe(shown),
);
