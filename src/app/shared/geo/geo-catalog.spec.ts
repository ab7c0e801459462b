import { GeoCatalog } from './geo-catalog';

it('a code leads through department and province to its district', () => {
  const departments = GeoCatalog.DepartmentTree;
  const codes = departments.map(({ id }) => id);
  expect(codes).toEqual(codes.toSorted());
  const province = departments[0].childrens![0];
  expect(province.name).toBe('Chachapoyas');
  const district = province.childrens!.find(({ id }) => id === '010102');
  expect(district).toEqual({ id: '010102', name: 'Asunción', level: 'district' });
});

it('names in capitals have no accents', () => {
  const street = GeoCatalog.StreetTypes.find(({ termTelf }) => termTelf === 'LM');
  expect(street?.descLarga).toBe('MALECON');
});
