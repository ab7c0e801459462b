import { scopeOf } from './service-scope';

it.each([
  ['internet and television', ['broadband', 'cableTv'], 'TV_RED'],
  ['internet', ['landline', 'broadband'], 'ONLY_RED'],
  ['television', ['landline', 'cableTv'], 'ONLY_TV'],
])('a bundle with %s has only the operations of these services', (_, types, scope) => {
  const subProducts = types.map((productType) => ({ productType }));
  expect(scopeOf({ productID: 1, subProducts })).toBe(scope);
});
