import type { Customer } from '../customer.ts';
import { bill, bundle } from '../products.ts';

const total = bundle(
  'internetAndTv',
  {
    identifier: '16100006',
    owner: '61900006',
    plan: 'Zelkoran Total 200 Mbps',
    price: 179.9,
    order: 2,
    technology: 'FTTH',
    speed: 200,
    decoders: 1,
    department: 'LIMA',
    province: 'LIMA',
    district: 'BREÑA',
    ubigeo: '150105',
  },
  [{ identifier: '961900061', plan: 'Total Ilimitado', price: 49.9 }],
);
export default {
  shows: 'a bundle without a telephone',
  documentType: 'DNI',
  documentNumber: '61900006',
  password: '123456',
  firstName: 'Gumersinda',
  lastName: 'Alva Rivas',
  email: 'gumersinda.alva@example.com',
  phone: '961900061',
  status: 'active',
  products: [total],
  balances: {},
  bills: { '16100006': [bill(total, 14, 229.8)] },
} satisfies Customer;
