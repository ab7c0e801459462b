import { mailedOffer, purchaseEmail } from './purchase-email';

it('says what was bought, its price with tax, and the days as they are in Lima', () => {
  vi.useFakeTimers({ now: new Date('2026-04-01T02:05:00Z') });
  const mail = purchaseEmail({
    email: 'ana@example.com',
    customer: { firstName: 'Ana' },
    product: { values: { cycleBilling: 1 } },
    code: 'S1',
    ...mailedOffer({ productName: 'PLAN 100', productPriceWithTax: '25.9' }),
  });
  vi.useRealTimers();
  expect(mail.characterist.map(({ value }) => value)).toEqual([
    'Ana',
    'Plan 100',
    '31/03/2026',
    'S/25.90',
    ' al mes en tu recibo',
    '1/04/2026',
    'S1',
  ]);
});
