import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { heldStreaming, streamingHome } from '../streaming-homes.ts';

const home = homeService('tvAndPhone', {
  identifier: '15250010',
  owner: '52610010',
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
  shows: 'a paid streaming service, whose account is suspended',
  documentType: 'DNI',
  documentNumber: '52610010',
  password: '123456',
  firstName: 'Severo',
  lastName: 'Tello Ríos',
  email: 'severo.zelkoran@gmail.com',
  phone: '952610010',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250010': [bill(home, 12, 99.9)] },
  streamingAccounts: {
    '15250010': { email: 'severo.zelkoran@gmail.com', isActive: false, isRecorded: true },
  },
  widgets: streamingHome,
} satisfies Customer;
