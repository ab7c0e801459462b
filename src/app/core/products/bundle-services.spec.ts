import { bundleHas } from './bundle-services';

it.each([
  ['its kind of home includes it', { productInfo: [{ productID: 20 }] }, true],
  ['its kind of home does not include it', { productInfo: [{ productID: 21 }] }, false],
  ['the inventory lists only its lines', { subProducts: [{ productType: 'mobile' }] }, true],
])('a bundle has internet when %s: $2', (_, bundle, has) => {
  expect(bundleHas(bundle as Parameters<typeof bundleHas>[0], 'broadband')).toBe(has);
});
