import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '14200010',
    owner: '42000010',
    plan: 'Zelkoran Total 200 Mbps',
    price: 199.9,
    technology: 'FTTH',
    speed: 200,
    decoders: 1,
    department: 'LIMA',
    province: 'LIMA',
    district: 'LINCE',
    ubigeo: '150116',
  },
  [
    { identifier: '942000010', plan: 'Total Ilimitado', price: 49.9 },
    { identifier: '942000011', plan: 'Total 40 GB', price: 39.9 },
  ],
);

export default {
  shows: 'a bundle of the new back office with two mobile lines',
  documentType: 'DNI',
  documentNumber: '42000010',
  password: '123456',
  firstName: 'Dalia',
  lastName: 'Moscoso Inga',
  email: 'dalia.moscoso@example.com',
  phone: '942000010',
  status: 'active',
  products: [total],
  balances: {},
  bills: {},
} satisfies Customer;
