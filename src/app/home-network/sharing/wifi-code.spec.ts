import { wifiCode } from './wifi-code';

it('escapes the signs that separate the parts of the code', () => {
  expect(wifiCode('Casa; "Ana"', 'a\\b:c,d')).toBe(
    'WIFI:T:WPA;S:Casa\\; \\"Ana\\";P:a\\\\b\\:c\\,d;;',
  );
});
