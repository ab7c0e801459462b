import { isOlderVersion } from './version';

it.each([
  { installed: '6.12.0', store: '7.0.0', isOlder: true },
  { installed: '1.10.2', store: '1.9.20', isOlder: false },
  { installed: '6.12.0', store: '6.12.0', isOlder: false },
  { installed: '6.12', store: '6.12.1', isOlder: true },
  { installed: '6.12', store: '', isOlder: false },
])('$installed is older than $store: $isOlder', ({ installed, store, isOlder }) => {
  expect(isOlderVersion(installed, store)).toBe(isOlder);
});
