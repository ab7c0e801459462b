import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { streamingHome } from '../streaming-homes.ts';

const home = homeService('trio', {
  identifier: '15250005',
  owner: '52555555',
  plan: 'Vazu 200 Mbps TV Estándar',
  price: 169.9,
  technology: 'FTTH',
  speed: 200,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
});

export default {
  shows: 'a home with an older streaming account, which has to be deleted first',
  documentType: 'DNI',
  documentNumber: '52555555',
  password: '123456',
  firstName: 'Azucena',
  lastName: 'Rivas Campos',
  email: 'azucena.zelkoran@gmail.com',
  phone: '952555555',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250005': [bill(home, 12, 169.9)] },
  streamingAccounts: {
    '15250005': { email: 'azucena.antes@gmail.com', isActive: true, isRecorded: true },
  },
  widgets: streamingHome,
} satisfies Customer;
