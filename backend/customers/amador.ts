import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const owner = '54600001';

const internet = homeService('internet', {
  identifier: '10600001',
  owner,
  plan: 'Internet Fibra 300 Mbps',
  price: 99.9,
  system: 'KETU',
  technology: 'FTTH',
  speed: 300,
  department: 'CALLAO',
  province: 'CALLAO',
  district: 'LA PUNTA',
  ubigeo: '070105',
});

export default {
  shows: 'home internet, whose back ends write numbers as texts',
  documentType: 'DNI',
  documentNumber: owner,
  password: '123456',
  firstName: 'Amador',
  lastName: 'Rengifo Paz',
  email: 'amador.rengifo@example.com',
  phone: '954600001',
  hasTexts: true,
  status: 'active',
  products: [internet],
  balances: {},
  bills: { '10600001': [bill(internet, 3, 99.9)] },
} satisfies Customer;
