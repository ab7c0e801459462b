import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { streamingHome } from '../streaming-homes.ts';

const home = homeService('trio', {
  identifier: '15250008',
  owner: '52588888',
  plan: 'Vazu 200 Mbps TV Estándar',
  price: 159.9,
  technology: 'FTTH',
  speed: 200,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
  more: { streamingSession: 19.9 },
});

export default {
  shows: 'a home whose plan includes no streaming session, but which can buy one',
  documentType: 'DNI',
  documentNumber: '52588888',
  password: '123456',
  firstName: 'Benigna',
  lastName: 'Salas Rojas',
  email: 'benigna.zelkoran@gmail.com',
  phone: '952588888',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250008': [bill(home, 12, 159.9)] },
  widgets: streamingHome,
} satisfies Customer;
