import { giftOf, planPrice, productIdFromComponents } from './offer-texts';

it.each([
  ['6', 99.9, 'x 6 meses'],
  ['1', 99.9, 'x 1 mes'],
  [undefined, 99.9, ''],
])('a plan with a discount for %s months costs %s %s', (value, now, time) => {
  const offer = {
    productPriceWithTax: '114.90',
    discounts: [{ discountId: 'D1', discountAmountWithTax: 15 }],
    additionalData: value ? [{ key: 'DURATION_D1', value }] : [],
  };
  expect(planPrice(offer)).toEqual({ regular: 114.9, discount: 15, now, time });
});

it('names no gift when its duration is missing', () => {
  const gift = { bonoDataSpeed: '1000 Mbps', bonoDuration: 2 };
  expect(giftOf({ bonos: [gift] })).toEqual({ amount: '1000 Mbps', time: '2 meses' });
  expect(giftOf({ bonos: [{ ...gift, bonoDuration: '' }] })).toBeNull();
});

it.each([
  [['cableTv', 'landline', 'broadband'], 2],
  [['landline', 'cableTv'], 3],
  [['broadband'], 14],
  [['mobile'], undefined],
])('%s make a product of kind %s', (components, kind) => {
  expect(productIdFromComponents(components)).toBe(kind);
});
