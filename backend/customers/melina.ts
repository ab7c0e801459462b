import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { heldStreaming, streamingHome } from '../streaming-homes.ts';

const home = homeService('tvAndPhone', {
  identifier: '15250011',
  owner: '52610011',
  plan: 'Dúo TV Estándar',
  price: 99.9,
  technology: 'HFC',
  speed: 0,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
  subProduct: heldStreaming('SVA ZELKORAN TV APP TV X2', 'TV X2'),
});

export default {
  shows: 'a paid streaming service, whose account is only half created',
  documentType: 'DNI',
  documentNumber: '52610011',
  password: '123456',
  firstName: 'Melina',
  lastName: 'Cueva Lara',
  email: 'melina.zelkoran@gmail.com',
  phone: '952610011',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250011': [bill(home, 12, 99.9)] },
  streamingAccounts: { '15250011': { email: 'melina.antes@gmail.com' } },
  widgets: streamingHome,
} satisfies Customer;
