import { checkDigit } from './invitation-forms';

it.each([
  ['87654321', 0],
  ['00000000', 6],
  ['40000000', 5],
  ['8765432', null],
  ['8765432 ', null],
])('the check digit of %s is %s', (dni, digit) => {
  expect(checkDigit(dni)).toBe(digit);
});
