import type { Customer } from '../customer.ts';
import { homeService, mobileLine } from '../products.ts';
import { streamingHome } from '../streaming-homes.ts';

const owner = '52511118';
const home = homeService('trio', {
  identifier: '15250018',
  owner,
  plan: 'Vazu 400 Mbps TV Estándar',
  price: 179.9,
  order: 1,
  technology: 'FTTH',
  speed: 400,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
});
const line = mobileLine('postpaid', {
  identifier: '952511118',
  owner,
  plan: 'Ilimitado 39.90',
  price: 39.9,
  order: 2,
});

export default {
  shows: 'a home that can buy the streaming service, and a line beside it',
  documentType: 'DNI',
  documentNumber: owner,
  password: '123456',
  firstName: 'Felisa',
  lastName: 'Quiroz Tapia',
  email: 'felisa.quiroz@example.com',
  phone: '952511118',
  status: 'active',
  products: [home, line],
  balances: {},
  bills: {},
  widgets: streamingHome,
} satisfies Customer;
