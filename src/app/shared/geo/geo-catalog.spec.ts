import { GeoCatalog } from './geo-catalog';

it('names in capitals have no accents', () => {
  const street = GeoCatalog.StreetTypes.find(({ termTelf }) => termTelf === 'LM');
  expect(street?.descLarga).toBe('MALECON');
});
