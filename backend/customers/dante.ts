import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '14200020',
    owner: '42000020',
    plan: 'Zelkoran Total 200 Mbps',
    price: 199.9,
    system: 'KETU',
    technology: 'FTTH',
    speed: 200,
    decoders: 1,
    department: 'LIMA',
    province: 'LIMA',
    district: 'LINCE',
    ubigeo: '150116',
  },
  [
    { identifier: '942000020', plan: 'Total Ilimitado', price: 49.9 },
    { identifier: '942000021', plan: 'Total 40 GB', price: 39.9 },
  ],
);

export default {
  shows: 'a bundle of an older back office with two mobile lines',
  documentType: 'DNI',
  documentNumber: '42000020',
  password: '123456',
  firstName: 'Dante',
  lastName: 'Farfán Oré',
  email: 'dante.farfan@example.com',
  phone: '942000020',
  status: 'active',
  products: [total],
  balances: {},
  bills: {},
} satisfies Customer;
