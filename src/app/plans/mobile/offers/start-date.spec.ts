import { waitingTime } from './start-date';

describe('the waiting time before a plan change', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 31, 15) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2025-12-31', ''],
    ['2026-01-01', 'un día'],
    ['2026-01-01T00:00:00Z', 'un día'],
    ['2026-01-05', '5 días'],
    ['2026-02-10', 'un mes'],
    ['2026-03-30', '3 meses'],
    ['ayer', ''],
    [undefined, ''],
  ])('for a plan that began on %s is "%s"', (startDate, expected) => {
    expect(waitingTime(startDate, 3)).toBe(expected);
  });
});
