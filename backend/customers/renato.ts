import type { Customer, Product } from '../customer.ts';
import { bill, bundle } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '54353535',
    owner: '35353535',
    plan: 'Zelkoran Total 300 Mbps',
    price: 199.9,
    system: 'KETU',
    technology: 'HFC',
    speed: 300,
    decoders: 1,
    department: 'AREQUIPA',
    province: 'AREQUIPA',
    district: 'CAYMA',
    ubigeo: '040103',
  },
  [{ identifier: '935353535', plan: 'Total Ilimitado', price: 49.9 }],
);
const [line] = total['phonesList'] as Product[];

/** Bills of a month; the mobile lines of the bundle are on its account. */
const month = (due: number) => [
  { ...bill(total, due, 129.9), orphan: null },
  bill(line, due, 49.9),
];

export default {
  shows: 'a bundle with a bill for its home and one for its line, of two months',
  documentType: 'DNI',
  documentNumber: '35353535',
  password: '123456',
  firstName: 'Renato',
  lastName: 'Llerena Pinto',
  email: 'renato.llerena@example.com',
  phone: '935353535',
  status: 'active',
  products: [total],
  balances: {},
  bills: { '54353535': [...month(-14), ...month(16)] },
} satisfies Customer;
