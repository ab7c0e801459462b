import { SelectedProduct } from '../../core/products/product-records';
import { remainingHome } from './partial-offer';

const bundle = (home: number) => ({ productID: 1, productInfo: [{ productID: home }] });

it.each([
  ['a trio', { productID: 2 }, 'plan-hogar'],
  ['television and internet', { productID: 5 }, 'plan-hogar-mono'],
  ['a bundle with a trio', bundle(13), 'plan-hogar'],
  ['a bundle with television and internet', bundle(18), 'plan-hogar-mono'],
  ['a bundle with internet and a telephone', bundle(17), 'plan-hogar-fijo'],
])('knows what stays of %s without the internet', (_, product, stays) => {
  expect(remainingHome(product as SelectedProduct)).toBe(stays);
});
