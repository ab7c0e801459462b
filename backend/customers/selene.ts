import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { streamingHome } from '../streaming-homes.ts';

const home = homeService('trio', {
  identifier: '15250001',
  owner: '52511111',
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
  shows: 'a home whose plan includes a session of the streaming service, and which can buy more',
  documentType: 'DNI',
  documentNumber: '52511111',
  password: '123456',
  firstName: 'Selene',
  lastName: 'Quispe Arce',
  email: 'selene.zelkoran@gmail.com',
  phone: '952511111',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250001': [bill(home, 12, 179.9)] },
  widgets: streamingHome,
} satisfies Customer;
