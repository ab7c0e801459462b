import { query } from './query';

it('a text cannot change the query it stands in', () => {
  expect(query({ text: 'a&b=#1+ñ', list: ['1', '2'], none: undefined })).toBe(
    '?text=a%26b%3D%231%2B%C3%B1&list=1,2&none=',
  );
});
