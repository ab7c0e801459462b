import { SelectedProduct } from '../../../core/products/product-records';
import { MobileOffer } from '../mobile-offer';
import { AskedPlan } from './asked-plan.service';
import { changedPlanMail } from './reconfirmation.service';

const line = {
  identifier: '987654321',
  totalPriceWithTax: '55.9',
  values: { cycleBilling: '15' },
} as unknown as SelectedProduct;

it.each([
  [true, true, '356791', 'discount bono'],
  [true, false, '356787', 'bono'],
  [false, true, '356793', 'discount'],
  [false, false, '356785', ''],
])('with a gift %s and a discount %s the mail is %s', (bono, dscto, template, extras) => {
  const offer = { bono, dscto, productPriceWithTax: 39.9 } as MobileOffer;
  const asked = { line, offer, request: { contactEmail: 'yo@example.com' } } as AskedPlan;
  const mail = changedPlanMail(asked, { firstName: 'Lucía' }, 'A-1');
  const values = mail.characterist.map(({ name, value }) => `${name} ${value as string}`);
  expect([mail.email, mail.template]).toEqual(['yo@example.com', template]);
  expect(values.slice(1, 5)).toEqual([
    'cellPhone 987-654-321',
    'atentionCode A-1',
    'actualPlan S/55.90',
    'newPlan S/39.90',
  ]);
  expect(values.slice(6).map((value) => value.split(' ')[0])).toEqual(
    extras.split(' ').filter(Boolean),
  );
});
