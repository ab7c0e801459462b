import { SelectedProduct } from '../../../core/products/product-records';
import { currentPlan } from './current-plan';

const internet = (accessNetworkTechnology: string) => [
  { productType: 'broadband', accessNetworkTechnology },
];

it.each([
  [{ productID: 14, internetTechnology: 'FTTH', subProducts: internet('Fiber') }, true],
  [{ productID: 14, internetTechnology: 'HFC', subProducts: internet('HFC') }, false],
  [{ productID: 8, internetTechnology: 'FTTH', subProducts: [{ productType: 'cableTv' }] }, false],
  [{ productID: 1, internetTechnology: 'FTTH', productInfo: [{ productID: 20 }] }, true],
])('%j has internet on fibre: %s', (product, isFiber) => {
  expect(currentPlan(product as SelectedProduct).broadBand.isFiber).toBe(isFiber);
});

it.each([
  [1, [{ identifier: '987654321' }], true],
  [1, [], false],
  [2, undefined, false],
])('a product of kind %s with the lines %j includes a mobile line: %s', (productID, lines, has) => {
  const product = { productID, phonesList: lines } as unknown as SelectedProduct;
  expect(currentPlan(product).mobile).toBe(has);
});
