import { formatDate, toLimaIso } from './date-formats';
import { formatFixedLineIdentifier, splitAreaCode } from './products/fixed-line';
import { cleanPlaceholderText, toTitleCase } from './texts';

it('cleans the texts of an address', () => {
  expect(toTitleCase('AV.  LOS OLIVOS')).toBe('Av.  Los Olivos');
  const parts = [' na ', '-', undefined, ' Mz. B ', 245] as string[]; // some back ends send numbers
  expect(parts.map(cleanPlaceholderText)).toEqual(['', '', '', ' Mz. B ', 245]);
});

it('writes days and moments as they are in Peru', () => {
  expect(`${formatDate('2026-03-09', 'DD')} de ${formatDate('2026-03-09', 'MMMM')}`).toBe(
    '09 de marzo',
  );
  const moment = new Date(2024, 2, 5, 7, 8, 9, 7);
  expect(toLimaIso(moment)).toBe('2024-03-05T07:08:09.007-05:00');
});

it.each([
  { productID: 1, department: 'LIMA', number: '4567890', area: '(1)', shown: '14567890' },
  { productID: 2, department: 'CALLAO', number: '4567890', area: '(1)', shown: '(1)4567890' },
  { productID: 6, department: 'AREQUIPA', number: '567890', area: '(14)', shown: '(14)567890' },
  { productID: 7, department: 'LIMA', number: '14567890', area: '', shown: '14567890' },
  { productID: 2, department: undefined, number: '14567890', area: '', shown: '14567890' },
])('a line of kind $productID in $department reads $shown', ({ number, area, shown, ...rest }) => {
  const product = { ...rest, identifier: '14567890' };
  expect(splitAreaCode(product)).toBe(number);
  expect(splitAreaCode(product, false)).toBe(area);
  expect(formatFixedLineIdentifier(rest.department, '14567890', rest.productID)).toBe(shown);
});
