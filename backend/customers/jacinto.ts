import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';
import { heldStreaming, streamingHome } from '../streaming-homes.ts';

const home = homeService('tvAndPhone', {
  identifier: '15250004',
  owner: '52544444',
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
  shows: 'the streaming service, bought by phone and not registered',
  documentType: 'DNI',
  documentNumber: '52544444',
  password: '123456',
  firstName: 'Jacinto',
  lastName: 'Ponce Luna',
  email: 'jacinto.zelkoran@gmail.com',
  phone: '952544444',
  status: 'active',
  products: [home],
  balances: {},
  bills: { '15250004': [bill(home, 12, 99.9)] },
  widgets: streamingHome,
} satisfies Customer;
