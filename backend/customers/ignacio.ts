import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'an inactive customer with a prepaid line',
  documentType: 'DNI',
  documentNumber: '24242424',
  password: '123456',
  firstName: 'Ignacio',
  lastName: 'Vega Solís',
  email: 'ignacio.vega@example.com',
  phone: '924242424',
  status: 'inactive',
  products: [
    mobileLine('prepaid', {
      identifier: '924242424',
      owner: '24242424',
      plan: 'Prepago Libre',
      price: 0,
    }),
  ],
  balances: {
    '924242424': { balances: [], prepaidBalance: { amount: 1.5, expirationDays: inDays(3) } },
  },
  bills: {},
} satisfies Customer;
