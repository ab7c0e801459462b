import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';
import { videoHome } from '../streaming-homes.ts';

const home = homeService('internetAndTv', {
  identifier: '15231001',
  owner: '52310001',
  plan: 'Vazu 200 Mbps',
  price: 139.9,
  technology: 'FTTH',
  speed: 200,
  decoders: 1,
  department: 'PIURA',
  province: 'PIURA',
  district: 'CASTILLA',
  ubigeo: '200104',
});

export default {
  shows: "a home whose plan includes a partner's video, and no e-mail address",
  documentType: 'DNI',
  documentNumber: '52310001',
  password: '123456',
  firstName: 'Eusebio',
  lastName: 'Chunga Ruesta',
  email: '',
  phone: '952310011',
  status: 'active',
  products: [{ ...home, ott: [{ ottId: 'MOTT0000001', ottName: 'Star+' }] }],
  balances: {},
  bills: {},
  widgets: videoHome,
} satisfies Customer;
