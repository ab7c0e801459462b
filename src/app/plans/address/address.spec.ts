import { SiteAddress } from '../../orders/site-address';
import { getAreaObject } from './address-area';
import { AddressForm, checkContent, correctedAddress, EMPTY_FORM } from './address-form';
import { addressLine, visitPlace } from './address-text';

const address: SiteAddress = {
  streetType: 'CL',
  streetName: 'LAS FLORES',
  streetNr: '120',
  block: 'NA',
  floor: '2',
  apartment: 'b',
  buildingType: 'x',
  buildingName: 'TORRE',
  housingComplexType: 'UR',
  housingComplex: 'SAN JUAN',
};

it('writes an address in one line', () => {
  expect(addressLine(address)).toBe(
    'CL LAS FLORES 120, Piso 2, Interior B, Urbanización Residencial SAN JUAN',
  );
  expect(visitPlace({ streetType: 'CL', streetName: 'LAS FLORES', streetNr: '-' })).toBe(
    'calle las flores',
  );
});

it('names the place behind an area code', () => {
  expect(getAreaObject('010102')).toEqual({
    department: 'Amazonas',
    province: 'Chachapoyas',
    district: 'Asunción',
  });
  for (const unknown of ['999999', '010199', '0101', undefined])
    expect(getAreaObject(unknown)).toBeNull();
});

it.each<[string, Partial<AddressForm>, string[], string[]]>([
  ['nothing', {}, [], []],
  ['a flat without floor and block', { int: 'B' }, ['block', 'floor'], []],
  ['a floor alone', { floor: '2' }, ['block', 'int'], []],
  ['a flat that is complete', { int: 'B', floor: '2', block: 'na' }, [], []],
  ['a place in a block without its lot', { mz: 'K' }, ['lot'], ['door']],
  [
    'a place in a block, with a number',
    { door: '120', mz: 'K', lot: '4' },
    ['housingComplexType', 'housingComplex'],
    ['door'],
  ],
  ['a number', { door: '120' }, [], ['mz', 'lot']],
  [
    'all of it in a condominium',
    { door: '120', mz: 'K', lot: '4', housingComplexType: 'CN', housingComplex: 'Sol' },
    [],
    [],
  ],
  ['a complex without its kind', { housingComplex: 'Sol' }, ['housingComplexType'], []],
])('with %s', (_, typed, missing, blocked) => {
  const checked = checkContent({ ...EMPTY_FORM, ...typed });
  expect(checked.missing).toEqual(missing);
  expect(checked.blocked).toEqual(blocked);
  expect(checked.form.door).toBe(blocked.includes('door') ? '' : (typed.door ?? ''));
});

it('says "NA" for what the address has lost', () => {
  const form = { ...EMPTY_FORM, door: '7', block: 'na' };
  const found = { addressId: 'ADR1', streetNr: '1', buildingName: 'TORRE' };
  expect(correctedAddress(found, form, { floor: '2' })).toMatchObject({
    addressId: 'ADR1',
    streetNr: '7',
    floor: 'NA',
    apartment: '',
    buildingName: 'TORRE',
  });
});
