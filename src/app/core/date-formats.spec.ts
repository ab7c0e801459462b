import { formatShortDate } from './date-formats';

it('shows a day that comes as midnight in UTC as the same day in Peru', () => {
  expect(formatShortDate('2026-01-05T00:00:00Z')).toBe('5 Ene.');
});
