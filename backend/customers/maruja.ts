import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '15150003',
    owner: '515000033',
    plan: 'Zelkoran Total 400 Mbps',
    price: 249.9,
    technology: 'FTTH',
    speed: 400,
    decoders: 1,
    department: 'LIMA',
    province: 'LIMA',
    district: 'JESÚS MARÍA',
    ubigeo: '150113',
  },
  [
    { identifier: '951500003', plan: 'Total Ilimitado', price: 49.9 },
    { identifier: '951500004', plan: 'Total 40 GB', price: 39.9 },
  ],
);

export default {
  shows: 'a bundle whose second line has a stored contract, and data use of both',
  documentType: 'CE',
  documentNumber: '515000033',
  password: '123456',
  firstName: 'Maruja',
  lastName: 'Okafor Delgado',
  email: 'maruja.okafor@example.com',
  phone: '951500003',
  status: 'active',
  products: [total],
  balances: {},
  bills: {},
  documents: { '951500004': ['Contrato de línea adicional - 951500004'] },
  dataUse: {
    '951500003': [40.2, 38.9, 51, 47.3, 44.4, 60.1],
    '951500004': [2.5, 2.4, 3, 0.4, 1.7, 2.2],
  },
} satisfies Customer;
