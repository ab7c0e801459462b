import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const internet = homeService('internet', {
  identifier: '14890002',
  owner: '48900002',
  plan: 'Internet Fibra 300 Mbps',
  price: 99.9,
  system: 'KETU',
  technology: 'FTTH',
  speed: 300,
  suspension: 'SC',
  department: 'LIMA',
  province: 'LIMA',
  district: 'LINCE',
  ubigeo: '150116',
});

export default {
  shows: 'home internet that is suspended for debt',
  documentType: 'DNI',
  documentNumber: '48900002',
  password: '123456',
  firstName: 'Octavio',
  lastName: 'Luján Paz',
  email: 'octavio.lujan@example.com',
  phone: '948900002',
  status: 'active',
  products: [internet],
  balances: {},
  bills: { '14890002': [bill(internet, -12, 99.9)] },
} satisfies Customer;
