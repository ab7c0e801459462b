import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000001',
  owner: '43000001',
  plan: 'Prepago Libre',
  price: 0,
});

export default {
  shows: 'a prepaid line whose owner has no score',
  documentType: 'DNI',
  documentNumber: '43000001',
  password: '123456',
  firstName: 'Noemí',
  lastName: 'Ortiz Vera',
  email: 'noemi@example.com',
  phone: '943000001',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
  hasNoScore: true,
} satisfies Customer;
