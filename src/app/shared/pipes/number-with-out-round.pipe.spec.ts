import { NumberWithOutRoundPipe } from './number-with-out-round.pipe';

it.each([
  ['45', '45.00'],
  ['45.', '45.00'],
  ['45.9', '45.90'],
  ['45.987', '45.98'],
  ['-3.456', '-3.45'],
  ['-123456.7', '-123,456.70'],
  ['1255.905', '1,255.90'],
  ['7.5 soles', '7.50'],
  ['12,50', '12.00'],
  [39.9, '39.90'],
  ['S/ 12', ''],
  [undefined, ''],
])('an amount of %j is cut to %j', (amount, shown) => {
  expect(new NumberWithOutRoundPipe().transform(amount as string, 2)).toBe(shown);
});
