import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { heldStreaming, streamingHome } from '../streaming-homes.ts';

const paid = heldStreaming('SVA ZELKORAN TV APP TV X2', 'TV X2');

const home = homeService('tvAndPhone', {
  identifier: '15250003',
  owner: '52533333',
  plan: 'Dúo TV Estándar',
  price: 99.9,
  technology: 'HFC',
  speed: 0,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
  subProduct: {
    ...paid,
    svaExternals: [
      ...heldStreaming('SVA ZELKORAN TV APP TV', 'TV').svaExternals,
      ...paid.svaExternals,
    ],
  },
});

export default {
  shows: 'the streaming service, bought beside the free session, and registered',
  documentType: 'DNI',
  documentNumber: '52533333',
  password: '123456',
  firstName: 'Candela',
  lastName: 'Vera Solís',
  email: 'candela.zelkoran@gmail.com',
  phone: '952533333',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250003': [bill(home, 12, 99.9)] },
  streamingAccounts: {
    '15250003': {
      email: 'candela.zelkoran@gmail.com',
      service: 'SVA ZELKORAN TV APP TV X2',
      isActive: true,
      isRecorded: true,
    },
  },
  widgets: streamingHome,
} satisfies Customer;
