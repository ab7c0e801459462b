import { isFree, offerTexts } from './offer-texts';

it.each([
  [{ discountPercentage: '50', discountDuration: '3' }, '50% dcto.', 'S/14.95', '3 meses'],
  [{ discountPercentage: '100', discountDuration: '1' }, 'Sin costo por 1 mes'],
  [{ discountDuration: '2' }, 'Sin costo por 2 meses'],
  [{ discountPercentage: '50' }, ''],
  [{ discountPercentage: '50', discountDuration: '3', isBonified: 'true' }, 'Sin costo'],
])('an offer with %o says "%s"', (details, free, mount?: string, duration?: string) => {
  const additionalData = Object.entries(details).map(([key, value]) => ({ key, value }));
  const texts = offerTexts({ productPriceWithTax: 29.9, additionalData });
  expect([texts.free, texts.mount, texts.duration]).toEqual([free, mount, duration]);
});

it.each<[unknown, string, boolean]>([
  [19.9, 'false', false],
  [19.9, 'true', true],
  [0, 'false', true],
  ['0.00', 'false', true],
  [null, 'false', false],
  ['', 'false', false],
])('a price of %o, paid by the operator: %s, counts as free: %s', (price, value, expected) => {
  const additionalData = [{ key: 'isBonified', value }];
  expect(isFree({ productPriceWithTax: price as number, additionalData })).toBe(expected);
});
