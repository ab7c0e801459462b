import { departmentTree, placeName } from './places';

it('a code leads through department and province to its district', () => {
  const departments = departmentTree();
  const codes = departments.map(({ id }) => id);
  expect(codes).toEqual(codes.toSorted());
  const province = departments[0].childrens![0];
  expect(province.name).toBe('Chachapoyas');
  const district = province.childrens!.find(({ id }) => id === '010102');
  expect(district).toEqual({ id: '010102', name: 'Asunción', level: 'district' });
});

it('all of Peru is there, each district in its province', () => {
  const provinces = departmentTree().flatMap(({ childrens }) => childrens!);
  const districts = provinces.flatMap(({ id, childrens }) =>
    childrens!.map((district) => ({ ...district, isInside: district.id.startsWith(id) })),
  );
  expect([provinces.length, districts.length]).toEqual([196, 1867]);
  expect(districts.every(({ isInside }) => isInside)).toBe(true);
  expect(['15', '1501', '150122'].map(placeName)).toEqual(['Lima', 'Lima', 'Miraflores']);
});
