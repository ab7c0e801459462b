import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

export default {
  shows: 'a bundle with a postpaid and a prepaid line',
  documentType: 'DNI',
  documentNumber: '53000003',
  password: '123456',
  firstName: 'Bruno',
  lastName: 'Salcedo Vera',
  email: 'bruno.salcedo@example.com',
  phone: '953000031',
  status: 'active',
  products: [
    bundle(
      'trio',
      {
        identifier: '15300003',
        owner: '53000003',
        plan: 'Zelkoran Total 200 Mbps',
        price: 189.9,
        technology: 'FTTH',
        speed: 200,
        decoders: 1,
        department: 'LIMA',
        province: 'LIMA',
        district: 'SURQUILLO',
        ubigeo: '150141',
      },
      [
        { identifier: '953000031', plan: 'Total 40 GB', price: 39.9 },
        {
          identifier: '953000032',
          plan: 'Total Prepago',
          price: 0,
          more: { productName: 'Prepago' },
        },
      ],
    ),
  ],
  balances: { '953000031': { balances: [] }, '953000032': { balances: [] } },
  bills: {},
} satisfies Customer;
