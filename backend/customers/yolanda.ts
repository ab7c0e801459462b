import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000002',
  owner: '42000002',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  values: { startDate: `${inDays(-10)}T00:00:00Z` }, // with a time, as some back offices write it
});

export default {
  shows: 'a postpaid line that is too young for another plan',
  documentType: 'DNI',
  documentNumber: '42000002',
  password: '123456',
  firstName: 'Yolanda',
  lastName: 'Ríos Chávez',
  email: 'yolanda@example.com',
  phone: '942000002',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
} satisfies Customer;
