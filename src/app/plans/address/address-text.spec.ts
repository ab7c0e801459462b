import { SiteAddress } from '../../orders/site-address';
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
  expect(visitPlace({ ...address, city: 'Lima' })).toBe(
    'calle las flores 120 - urbanización residencial san juan - piso 2 - interior b - lima',
  );
  expect(visitPlace({ streetType: 'CL', streetName: 'LAS FLORES', streetNr: '-' })).toBe(
    'calle las flores',
  );
});
