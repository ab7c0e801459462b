import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000004',
  owner: '42000004',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  values: { indicatorJX: 'Y' },
});

export default {
  shows: 'a postpaid line that belongs to a bundle',
  documentType: 'DNI',
  documentNumber: '42000004',
  password: '123456',
  firstName: 'Zoila',
  lastName: 'Campos Neyra',
  email: 'zoila@example.com',
  phone: '942000004',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
} satisfies Customer;
