import { Subject, BehaviorSubject } from 'rxjs';
import { query } from './api/query';
import { formatShortDate, parseLocal } from './dates';
import { getGeneralParameter, keepGeneralParameters } from './general-parameter';
import { whilePicked } from './last-pick';
import {
  selectedProductSubTitle,
  selectedProductTitle,
  spaceLines,
} from './products/product-labels';
import { StorageService } from './storage/storage.service';

it('a text cannot change the query it stands in', () => {
  expect(query({ text: 'a&b=#1+ñ', list: ['1', '2'], none: undefined })).toBe(
    '?text=a%26b%3D%231%2B%C3%B1&list=1,2&none=',
  );
});

it('a bill that is due today is due today in Peru', () => {
  expect(parseLocal('2026-03-09').getDate()).toBe(9);
  expect(parseLocal('2026-03-09 21:05:07').getHours()).toBe(21);
  expect(parseLocal('2026-03-09T00:00:00.000Z').getDate()).toBe(9);
  expect(formatShortDate('2026-01-05T00:00:00Z')).toBe('5 Ene.');
});

it.each([undefined, '', '{}'])('a text of the operator needs no second one: %j', (value1) => {
  const storage = new StorageService();
  keepGeneralParameters(storage, [{ code: 'A', value: '{"body":"Ya casi"}', value1 }]);
  expect(getGeneralParameter(storage, 'A')?.value).toEqual({ body: 'Ya casi' });
});

it('a reply to an earlier pick never arrives', () => {
  const picks = new BehaviorSubject('A');
  const reply = new Subject<string>();
  const seen: string[] = [];
  reply.pipe(whilePicked(picks)).subscribe((text) => seen.push(text));
  picks.next('A'); // the same again
  reply.next('for A');
  picks.next('B');
  reply.next('late');
  expect(seen).toEqual(['for A']);
});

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
