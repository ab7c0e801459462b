import { SelectedProduct } from '../../../core/products/product-records';
import { prepareOffer, priceStep } from './campaign-offer';

it.each([
  [120.5, '100.00', 21],
  [89.9, 60, 30],
  [109.9, 79.9, ''],
  [30.4, 20.4, 10],
  [90, 100, ''],
])('a new price of %s after %s is a step of "%s"', (next, now, step) => {
  expect(priceStep(next, now)).toBe(step);
});

it.each([
  ['the service', { values: { internetPlanActualDownloadSpeed: '200' } }, undefined],
  ['the whole plan alone', {}, 200],
])('says how much faster the plan is, by the speed of %s', (_, service, speed) => {
  const offer = {
    components: ['broadband'],
    productPriceWithTax: 120.5,
    moreDetails: { internetDownloadSpeed: '299.6' },
  };
  const product = {
    totalPriceWithTax: 100,
    commercialInternetSpeed: speed,
    subProducts: [{ productType: 'broadband', ...service }],
  } as unknown as SelectedProduct;
  expect(prepareOffer(offer, product, 'internetSpeed')).toMatchObject({
    gap: 21,
    difMbpsDownLoad: 100,
    offerMoreDetail: { internetDownloadSpeed: '300' },
  });
});
