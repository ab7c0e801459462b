import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000003',
  owner: '42000003',
  plan: 'Ilimitado 99.90',
  price: 99.9,
});

export default {
  shows: 'a postpaid line with the best plan',
  documentType: 'DNI',
  documentNumber: '42000003',
  password: '123456',
  firstName: 'Ernesto',
  lastName: 'Luna Vega',
  email: 'ernesto@example.com',
  phone: '942000003',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
} satisfies Customer;
