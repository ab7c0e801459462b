import { formatShortDate } from './date-formats';

it('a day that ends at midnight in UTC keeps its number in Peru', () => {
  expect(formatShortDate('2026-01-05T00:00:00Z')).toBe('5 Ene.');
});
