import { selectedProductSubTitle, selectedProductTitle, spaceLines } from './product-labels';

const product = { productName: 'Vazu', identifier: '14567890' };
it.each([
  { kind: 2, more: { department: 'LIMA' }, title: '(1)4567890', subTitle: 'Vazu' },
  { kind: 2, more: { department: 'AREQUIPA' }, title: '(14)567890', subTitle: 'Vazu' },
  { kind: 7, more: {}, title: '14567890', subTitle: 'Vazu' },
  { kind: 9, more: { identifier: '987654321' }, title: '987 654 321', subTitle: 'Vazu' },
  { kind: 1, more: {}, title: 'Zelkoran Total', subTitle: 'Zelkoran Total' },
])('a product of kind $kind reads "$title"', ({ kind, more, title, subTitle }) => {
  const shown = { ...product, productID: kind, ...more };
  expect(selectedProductTitle(shown)).toBe(title);
  expect(selectedProductSubTitle(shown)).toBe(subTitle);
});

it.each([
  ['Tu línea 987654321 y 912345678.', 'Tu línea 987 654 321 y 912 345 678.'],
  ['(1)4567890, 14567890, AMM9876543210', '(1)4567890, 14567890, AMM9876543210'],
])('"%s" reads "%s"', (text, read) =>
  expect(spaceLines(text).replaceAll('\u00a0', ' ')).toBe(read),
);
