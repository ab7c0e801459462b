import { ContractedProduct } from '../../core/products/product-records';
import { paidProducts } from './paid-products';

const product = { productName: 'Vazu', identifier: '12345678', department: 'LIMA' };
const phonesList = ['911111111', '922222222'].map((identifier) => ({ identifier }));

it.each([
  [
    { productID: 1, phonesList: phonesList as ContractedProduct[] },
    ['Línea Hogar (012345678).', 'Línea Móvil (911 111 111).', 'Línea Móvil (922 222 222).'],
  ],
  [{ productID: 2 }, ['Vazu (012345678).']],
  [{ productID: 2, department: undefined }, ['Vazu 12345678']],
  [{ productID: 9, identifier: '911111111' }, ['Vazu (911 111 111) ']],
])('for %j the page lists %j', (more, lines) =>
  expect(paidProducts({ ...product, ...more })).toEqual(lines),
);
