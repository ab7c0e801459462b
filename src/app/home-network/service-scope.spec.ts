import { ProductTypes as P } from '../core/products/product-types';
import { scopeOf } from './service-scope';

it.each([
  ['internet and television', P.DUO_TV_INTERNET_JX, 'TV_RED'],
  ['internet', P.DUO_INTERNET_FIJO_JX, 'ONLY_RED'],
  ['television', P.DUO_TV_FIJO_JX, 'ONLY_TV'],
])('a bundle with %s has only the operations of these services', (_, productID, scope) => {
  const home = { productID, productName: '', identifier: '14000001', status: 'active' };
  expect(scopeOf({ productID: P.JX, productInfo: [home] })).toBe(scope);
});
