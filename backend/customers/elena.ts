import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a line suspended because the phone was stolen',
  documentType: 'DNI',
  documentNumber: '10101010',
  password: '123456',
  firstName: 'Elena',
  lastName: 'Yupanqui Ríos',
  email: 'elena.yupanqui@example.com',
  phone: '911222333',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '911222333',
      owner: '10101010',
      plan: 'Ilimitado 29.90',
      price: 29.9,
      suspension: 'LS',
    }),
  ],
  balances: { '911222333': { balances: [] } },
  bills: {},
} satisfies Customer;
