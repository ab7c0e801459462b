import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

export default {
  shows: 'a bundle with two lines and two decoders of one name',
  documentType: 'DNI',
  documentNumber: '47000004',
  password: '123456',
  firstName: 'Lorena',
  lastName: 'Chávez Ibarra',
  email: 'lorena.chavez@example.com',
  phone: '947000004',
  status: 'active',
  products: [
    bundle(
      'trio',
      {
        identifier: '14700004',
        owner: '47000004',
        plan: 'Zelkoran Total 300 Mbps',
        price: 219.9,
        system: 'KETU',
        technology: 'FTTH',
        speed: 300,
        decoders: 3,
        department: 'LIMA',
        province: 'LIMA',
        district: 'BARRANCO',
        ubigeo: '150104',
      },
      [
        { identifier: '947000004', plan: 'Total Ilimitado', price: 49.9 },
        { identifier: '947000014', plan: 'Total 40 GB', price: 39.9 },
      ],
    ),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
