import { query } from './query';

it('encodes texts, so that none can add a parameter to the query', () => {
  expect(query({ text: 'a&b=#1+ñ', list: ['1', '2'], none: undefined })).toBe(
    '?text=a%26b%3D%231%2B%C3%B1&list=1,2&none=',
  );
});
