import { bundledHomeKind, bundleHas } from './bundle-services';

it.each([
  ['its kind of home includes it', { productInfo: [{ productID: 20 }] }, true],
  ['its kind of home does not include it', { productInfo: [{ productID: 21 }] }, false],
  ['the inventory lists only its lines', { subProducts: [{ productType: 'mobile' }] }, true],
])('a bundle has internet when %s: $2', (_, bundle, has) => {
  expect(bundleHas(bundle as Parameters<typeof bundleHas>[0], 'broadband')).toBe(has);
});

it.each([
  [[18], 18],
  [[21, 20], 18], // television and internet were sold as two products
  [[20, 19, 21], 13],
  [[2], 2],
  [[], undefined],
])('the home of a bundle with the members %j is of kind %s', (members, kind) => {
  const productInfo = members.map((productID) => ({ productID }));
  expect(bundledHomeKind({ productInfo } as Parameters<typeof bundledHomeKind>[0])).toBe(kind);
});
