import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const home = homeService('trio', {
  identifier: '15250007',
  owner: '52577777',
  plan: 'Vazu 400 Mbps TV Estándar',
  price: 179.9,
  technology: 'FTTH',
  speed: 400,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
  more: { streamingSession: 0 },
});

export default {
  shows: 'the same as selene, with a scan of face and document to pass',
  documentType: 'DNI',
  documentNumber: '52577777',
  password: '123456',
  firstName: 'Crispín',
  lastName: 'Barrera Niño',
  email: 'crispin.zelkoran@gmail.com',
  phone: '952577777',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250007': [bill(home, 12, 179.9)] },
} satisfies Customer;
