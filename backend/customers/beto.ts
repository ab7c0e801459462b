import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a locked account: every sign-in is refused',
  documentType: 'DNI',
  documentNumber: '99999999',
  password: '123456',
  firstName: 'Beto',
  lastName: 'Cáceres Luján',
  email: 'beto.caceres@example.com',
  phone: '999111222',
  locked: true,
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '999111222',
      owner: '99999999',
      plan: 'Ilimitado 29.90',
      price: 29.9,
    }),
  ],
  balances: { '999111222': { balances: [] } },
  bills: {},
} satisfies Customer;
