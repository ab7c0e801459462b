import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';
import { videoHome } from '../streaming-homes.ts';

const home = homeService('internetAndTv', {
  identifier: '15200001',
  owner: '52000001',
  plan: 'Vazu 200 Mbps',
  price: 139.9,
  technology: 'FTTH',
  speed: 200,
  decoders: 1,
  department: 'AREQUIPA',
  province: 'AREQUIPA',
  district: 'CAYMA',
  ubigeo: '040103',
});

export default {
  shows: "a home whose plan includes two partners' videos, without a face scan",
  documentType: 'DNI',
  documentNumber: '52000001',
  password: '123456',
  firstName: 'Isidora',
  lastName: 'Paredes Solís',
  email: 'isidora.paredes@example.com',
  phone: '952000011',
  status: 'active',
  products: [
    {
      ...home,
      ott: [
        {
          ottId: 'MOTT0000002',
          ottName: 'ZEVOD+',
          serviceProviderId: 'PARTNER-2',
          productId: '50810002',
          serviceId: 'VIDEO-2',
        },
      ],
    },
  ],
  balances: {},
  bills: {},
  widgets: videoHome,
} satisfies Customer;
