import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

export default {
  shows: 'a bundle without a mobile line',
  documentType: 'DNI',
  documentNumber: '36363636',
  password: '123456',
  firstName: 'Clara',
  lastName: 'Quispe Mamani',
  email: 'clara.quispe@example.com',
  phone: '936363636',
  status: 'active',
  products: [
    bundle(
      'internetAndPhone',
      {
        identifier: '84363636',
        owner: '36363636',
        plan: 'Zelkoran Total 200 Mbps',
        price: 149.9,
        technology: 'FTTH',
        speed: 200,
        department: 'CUSCO',
        province: 'CUSCO',
        district: 'WANCHAQ',
        ubigeo: '080108',
      },
      [],
    ),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
