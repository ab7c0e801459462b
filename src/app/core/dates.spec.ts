import { parseLocal } from './dates';

it('reads a date as it is written, whatever zone it ends with', () => {
  expect(parseLocal('2026-03-09').getDate()).toBe(9);
  expect(parseLocal('2026-03-09 21:05:07').getHours()).toBe(21);
  expect(parseLocal('2026-03-09T00:00:00.000Z').getDate()).toBe(9);
});
