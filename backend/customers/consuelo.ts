import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const owner = '45000001';
const cycle = { cycleBilling: '15' };

const fibre = homeService('internetAndPhone', {
  identifier: '14500100',
  owner,
  plan: 'Dúo 200 Mbps',
  price: 100,
  order: 1,
  technology: 'FTTH',
  speed: 200,
  department: 'LIMA',
  province: 'LIMA',
  district: 'SURQUILLO',
  ubigeo: '150141',
  values: cycle,
});

const cable = homeService('internetAndPhone', {
  identifier: '14500200',
  owner,
  plan: 'Dúo 100 Mbps',
  price: 89.9,
  order: 2,
  technology: 'HFC',
  speed: 100,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BREÑA',
  ubigeo: '150105',
  values: cycle,
});

export default {
  shows: 'two homes: one on fibre, one on cable that may get television',
  documentType: 'DNI',
  documentNumber: owner,
  password: '123456',
  firstName: 'Consuelo',
  lastName: 'Aguirre Tello',
  email: 'consuelo.aguirre@example.com',
  phone: '945000001',
  status: 'active',
  products: [fibre, cable],
  balances: {},
  bills: {},
  sites: {
    '414500200': {
      streetType: 'JR',
      streetName: 'HUARAZ',
      streetNr: '1480',
      block: 'NA',
      lot: 'NA',
      floor: '2',
      apartment: 'B',
      buildingType: 'blk',
      buildingName: 'A',
      housingComplexType: '',
      housingComplex: '',
      stateOrProvince: '15',
      region: 'LIMA',
      regionCode: '15',
      city: 'LIMA',
      cityCode: '1501',
      neighborhood: 'BREÑA',
      neighborhoodCode: '150105',
      district: 'BREÑA',
      areaCode: '150105',
      country: 'PE',
      coordinates: { latitude: '-12.0566', longitude: '-77.0465' },
      townCenterType: 'URBANO',
      townCenterName: 'CENTRO',
      townCenterCode: '0001',
      isValid: 'true',
    },
  },
} satisfies Customer;
