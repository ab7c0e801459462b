import { getAreaObject } from './address-area';

it('gives the names for an area code, and null for an unknown one', () => {
  expect(getAreaObject('010102')).toEqual({
    department: 'Amazonas',
    province: 'Chachapoyas',
    district: 'Asunción',
  });
  for (const unknown of ['999999', '010199', '0101', undefined])
    expect(getAreaObject(unknown)).toBeNull();
});
