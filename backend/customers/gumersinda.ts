import type { Customer, Product } from '../customer.ts';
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
const [home] = total['productInfo'] as Product[];
// internet and television were sold one after the other, so the inventory lists them as two homes without services
Object.assign(total, {
  subProducts: [],
  productInfo: [
    { ...home, productID: 20, productName: 'Internet', subProducts: [] },
    { ...home, productID: 21, productName: 'TV', identifier: '16100066', subProducts: [] },
  ],
});

export default {
  shows: 'a bundle with two entries for its home, and an empty list of services',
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
