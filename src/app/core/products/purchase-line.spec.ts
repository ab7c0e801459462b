import { ContractedProduct } from './product-records';
import { purchaseLine } from './purchase-line';

const line = (identifier: string, status = 'active') =>
  ({ identifier, status }) as ContractedProduct;
const stolen = line('1', 'suspended');

it.each([
  ['the first line', [line('1'), line('2')], undefined, '1'],
  ['the line in view', [line('1'), line('2')], '2', '2'],
  ['the first line that works', [stolen, line('2'), line('3')], undefined, '2'],
  ['the first line when none works', [stolen, line('2', 'suspended')], undefined, '1'],
  ['the home when there is no line', [], undefined, 'home'],
])('a purchase for a bundle is for %s', (_, phonesList, inView, expected) =>
  expect(purchaseLine({ productID: 1, identifier: 'home', phonesList }, inView)).toBe(expected),
);
