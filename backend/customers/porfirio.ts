import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { heldStreaming, streamingHome } from '../streaming-homes.ts';

const home = homeService('tvAndPhone', {
  identifier: '15250006',
  owner: '52566666',
  plan: 'Dúo TV Estándar',
  price: 99.9,
  technology: 'HFC',
  speed: 0,
  department: 'LIMA',
  province: 'LIMA',
  district: 'LA MOLINA',
  ubigeo: '150114',
  decoders: 1,
  subProduct: heldStreaming('SVA ZELKORAN TV APP TV', 'PLUS1'),
});

export default {
  shows: 'a session of the streaming service; an adviser sells the next one',
  documentType: 'DNI',
  documentNumber: '52566666',
  password: '123456',
  firstName: 'Porfirio',
  lastName: 'Leiva Mori',
  email: 'porfirio.zelkoran@gmail.com',
  phone: '952566666',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250006': [bill(home, 12, 99.9)] },
  widgets: streamingHome,
} satisfies Customer;
