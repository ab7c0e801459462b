import { SelectedProduct } from '../../core/products/product-records';
import { getAlias } from './streaming-line';

const tv = { productType: 'cableTv', publicId: '7' };
const internet = { productType: 'broadband', publicId: '8' };

it.each([
  ['a home with both', 5, [internet, tv], 'DNI-1-7'],
  ['a bundle without television', 1, [internet], 'DNI-1-8'],
  ['internet alone', 14, [internet], 'DNI-1-8'],
  ['a landline', 6, [{ productType: 'landline', publicId: '9' }], 'DNI-1-'],
])('the account back end knows %s by its alias', (_, productID, subProducts, alias) => {
  const product = { productID, subProducts } as SelectedProduct;
  expect(getAlias({ documentType: 'DNI', documentNumber: '1' }, product)).toBe(alias);
});
