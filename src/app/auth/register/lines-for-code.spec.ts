import { linesForCode } from './lines-for-code';

const own = { productType: 'mobile', mobileNumber: '987654321', flagOriginLine: '1' };
const other = { productType: 'mobile', mobileNumber: '955333111', flagOriginLine: '0' };
const contact = { productType: 'internet', mobileNumber: '966444222', flagOriginLine: '3' };
const lent = { productType: 'mobile', mobileNumber: '977555333', flagOriginLine: '3' };
const home = { productType: 'tv' };

it.each([
  ['all own lines, as they come', [home, other, contact, own], 'Movil', ['955333111', '987654321']],
  ['the first contact without an own line', [home, contact, lent], 'Hogar', ['966444222']],
  ['the contact of a mobile product', [lent], 'Hogar', ['977555333']],
  ['nothing without a number', [home, { ...contact, mobileNumber: '' }], 'Hogar', []],
  ['nothing without a product', [], 'Hogar', []],
])('a code can go to %s', (_, products, typeService, numbers) => {
  const found = linesForCode(products);
  expect(found.typeService).toBe(typeService);
  expect(found.lines.map(({ value }) => value)).toEqual(numbers);
});
