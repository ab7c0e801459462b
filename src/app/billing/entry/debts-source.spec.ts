import { SelectedProduct } from '../../core/products/product-records';
import { billPage, debtsSource } from './debts-source';

it.each([
  { productID: 9, originSystem: 'QOST', from: 'list' },
  { productID: 1, originSystem: 'QOST', indicatorJX: 'Y', from: 'list' },
  { productID: 1, originSystem: 'KETU', indicatorJX: 'Y', from: 'bundle' },
  { productID: 1, originSystem: 'KETU', indicatorJX: 'N', from: 'as-is' },
  { productID: 12, originSystem: 'KETU', indicatorJX: 'Y', from: 'list' },
  { productID: 12, originSystem: 'KETU', from: 'as-is' },
  { productID: 2, originSystem: 'KETU', indicatorJX: 'Y', from: 'as-is' },
  { productID: 9, from: 'as-is' },
])('asks the right back end for the debts: %j', ({ from, ...product }) =>
  expect(debtsSource(product)).toBe(from),
);

it.each([
  { productID: 6, originSystem: 'QOST', department: 'LIMA', page: 'receipt-list (1)2345678' },
  { productID: 6, originSystem: 'QOST', department: 'CUSCO', page: 'receipt-list (12)345678' },
  { productID: 9, originSystem: 'QOST', department: 'LIMA', page: 'receipt-list 12345678' },
  { productID: 9, debts: { codeStatusDebt: 'V' }, page: 'receipt-mobile' },
  { productID: 2, debts: { codeStatusDebt: 'V' }, page: 'receipt-all' },
  { productID: 2, debts: null, page: 'receipt-all' },
  { productID: 9, debts: { codeStatusDebt: 'S' }, page: 'up-to-date' },
  { productID: 9, originSystem: 'QOST', debts: [], page: 'up-to-date' },
])('opens the right page for the debts: %j', ({ page, ...product }) => {
  const commands = billPage({ identifier: '12345678', ...product } as unknown as SelectedProduct);
  expect(commands.join(' ').split('/').at(-1)).toBe(page);
});
