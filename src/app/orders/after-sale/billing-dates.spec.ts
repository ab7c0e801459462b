import { localDay, parseLocal } from '../../core/dates';
import { billingCycleStart, nextBillingDate } from './billing-dates';

it.each([
  // today, cycle day, next billing date, start of the cycle
  ['2025-03-10', '15', '15/03/2025', '2025-02-15'],
  ['2025-03-15', '15', '15/04/2025', '2025-02-15'],
  ['2025-03-20', '15', '15/04/2025', '2025-03-15'],
  ['2025-12-20', '1', '1/01/2026', '2025-12-01'],
  ['2025-06-10', '31', '30/06/2025', '2025-05-31'],
  ['2025-06-30', '31', '31/07/2025', '2025-05-31'],
  ['2025-02-28', '29', '29/03/2025', '2025-01-29'],
  ['2025-03-01', '31', '31/03/2025', '2025-02-28'],
])('on %s a cycle of day %s bills on %s and began on %s', (today, cycleDay, next, start) => {
  const now = parseLocal(`${today} 13:30:00`);
  expect(nextBillingDate(cycleDay, now)).toBe(next);
  expect(localDay(billingCycleStart(cycleDay, now))).toBe(start);
});
