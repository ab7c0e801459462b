import { wifiCode } from './wifi-code';

it('a code keeps the signs by which it is written apart', () => {
  expect(wifiCode('Casa; "Ana"', 'a\\b:c,d')).toBe(
    'WIFI:T:WPA;S:Casa\\; \\"Ana\\";P:a\\\\b\\:c\\,d;;',
  );
});
