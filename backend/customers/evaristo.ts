import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';
import { videoHome } from '../streaming-homes.ts';

const address = {
  owner: '52100001',
  technology: 'FTTH' as const,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BARRANCO',
  ubigeo: '150104',
};
const flat = homeService('router', {
  ...address,
  identifier: '15210001',
  plan: 'Internet Fibra 200 Mbps',
  price: 89.9,
  order: 1,
  speed: 200,
});
const house = homeService('trio', {
  ...address,
  identifier: '15210002',
  plan: 'Vazu 300 Mbps',
  price: 159.9,
  order: 2,
  speed: 300,
  decoders: 2,
});

export default {
  shows: "two homes: one can activate a partner's video, the other has two already",
  documentType: 'DNI',
  documentNumber: '52100001',
  password: '123456',
  firstName: 'Evaristo',
  lastName: 'Luján Prado',
  email: 'evaristo.lujan@example.com',
  phone: '952100011',
  status: 'active',
  products: [
    { ...flat, ott: [{ ottId: 'MOTT0000001', ottName: 'Star+' }] },
    { ...house, ott: [{ ottId: 'MOTT0000002', ottName: 'ZEVOD+' }] },
  ],
  balances: {},
  bills: {},
  benefits: { '15210002': 'active' },
  widgets: videoHome,
} satisfies Customer;
