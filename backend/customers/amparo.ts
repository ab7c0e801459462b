import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const phone = homeService('phone', {
  identifier: '14646464',
  owner: '46464646',
  plan: 'Fijo Ilimitado',
  price: 39.9,
  technology: 'HFC',
  speed: 0,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BREÑA',
  ubigeo: '150105',
});

export default {
  shows: 'a landline alone, and a power cut today',
  documentType: 'DNI',
  documentNumber: '46464646',
  password: '123456',
  firstName: 'Amparo',
  lastName: 'Villena Sosa',
  email: 'amparo.villena@example.com',
  phone: '946464646',
  status: 'active',
  products: [phone],
  balances: {},
  bills: {},
  outage: 'CCEE',
} satisfies Customer;
