import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a prepaid line, and a password that cannot be changed yet',
  documentType: 'DNI',
  documentNumber: '32323232',
  password: '123456',
  firstName: 'Raúl',
  lastName: 'Cárdenas Soto',
  email: 'raul.cardenas@example.com',
  phone: '932323232',
  notMigrated: true,
  status: 'active',
  products: [
    mobileLine('prepaid', {
      identifier: '932323232',
      owner: '32323232',
      plan: 'Prepago Libre',
      price: 0,
    }),
  ],
  balances: { '932323232': { balances: [] } },
  bills: {},
} satisfies Customer;
