import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { streamingHome } from '../streaming-homes.ts';

const home = homeService('internet', {
  identifier: '15250002',
  owner: '52522222',
  plan: 'Internet Fibra 200 Mbps',
  price: 89.9,
  technology: 'FTTH',
  speed: 200,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  // the plan has no id, as in some inventories
  values: { productOfferingId: '' },
});

export default {
  shows: 'home internet that can have the streaming service',
  documentType: 'DNI',
  documentNumber: '52522222',
  password: '123456',
  firstName: 'Ismael',
  lastName: 'Rojas Tello',
  email: 'ismael.zelkoran@gmail.com',
  phone: '952522222',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250002': [bill(home, 12, 89.9)] },
  widgets: streamingHome,
} satisfies Customer;
