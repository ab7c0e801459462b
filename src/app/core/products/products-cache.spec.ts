import { StorageService } from '../storage/storage.service';
import { isProductsCacheExpired } from './products-cache';

afterEach(() => vi.useRealTimers());

it.each([
  { loaded: '2026-03-08 10:00:00', hours: '24', isExpired: true },
  { loaded: '2026-03-08 10:00:01', hours: '24', isExpired: false },
  { loaded: '2026-03-08 10:00:00', hours: 'never', isExpired: false },
  // the clock was ahead then: by two hours, or a month
  { loaded: '2026-03-09 12:00:00', hours: '24', isExpired: true },
  { loaded: '2026-04-09 10:00:00', hours: '24', isExpired: true },
  { loaded: '2026-04-09 10:00:00', hours: 'never', isExpired: false },
  // without a time they count from the last Saturday: two days before this Monday
  { loaded: null, hours: '48', isExpired: true },
  { loaded: null, hours: '49', isExpired: false },
])('products loaded at $loaded have expired after $hours hours: $isExpired', (row) => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 10) });
  const storage = new StorageService();
  localStorage.clear();
  storage.setJsonData('getMainApp', { productsexpirationtime: row.hours });
  if (row.loaded) storage.setData('loginTime', row.loaded);
  expect(isProductsCacheExpired(storage)).toBe(row.isExpired);
});
