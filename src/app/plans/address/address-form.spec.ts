import { AddressForm, checkContent, correctedAddress, EMPTY_FORM, formOf } from './address-form';

it.each<[string, Partial<AddressForm>, string[], string[]]>([
  ['no parts', {}, [], []],
  ['a flat without floor and block', { int: 'B' }, ['block', 'floor'], []],
  ['a floor alone', { floor: '2' }, ['block', 'int'], []],
  ['a complete flat', { int: 'B', floor: '2', block: 'na' }, [], []],
  ['a place in a block without its lot', { mz: 'K' }, ['lot'], ['door']],
  [
    'a place in a block, and a door number',
    { door: '120', mz: 'K', lot: '4' },
    ['housingComplexType', 'housingComplex'],
    ['door'],
  ],
  ['a door number', { door: '120' }, [], ['mz', 'lot']],
  [
    'all these parts in a condominium',
    { door: '120', mz: 'K', lot: '4', housingComplexType: 'CN', housingComplex: 'Sol' },
    [],
    [],
  ],
  ['a complex without its kind', { housingComplex: 'Sol' }, ['housingComplexType'], []],
])('finds missing and blocked fields of an address with %s', (_, typed, missing, blocked) => {
  const checked = checkContent({ ...EMPTY_FORM, ...typed });
  expect(checked.missing).toEqual(missing);
  expect(checked.blocked).toEqual(blocked);
  expect(checked.form.door).toBe(blocked.includes('door') ? '' : (typed.door ?? ''));
});

it('writes "NA" for a part that the address had and has no more', () => {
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

it('finds each part of a corrected address where it was typed', () => {
  const form: AddressForm = {
    door: '120',
    mz: 'K',
    lot: '4',
    int: 'B',
    block: 'T1',
    floor: '2',
    housingComplexType: 'CN',
    housingComplex: 'Sol',
  };
  expect(formOf(correctedAddress({ addressId: 'ADR1' }, form, {}))).toEqual(form);
});

it('does not take "NA" for a part of a found address, because it would replace the door number', () => {
  const found = { streetNr: '245', block: 'NA', lot: 'NA', floor: 'NA', apartment: '-' };
  expect(checkContent(formOf(found))).toMatchObject({ form: { door: '245' }, missing: [] });
});
