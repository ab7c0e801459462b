import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000002',
  owner: '43000002',
  plan: 'Prepago Libre',
  price: 0,
  values: { startDate: inDays(-59) },
});

export default {
  shows: 'a prepaid line that is too young for a monthly plan',
  documentType: 'DNI',
  documentNumber: '43000002',
  password: '123456',
  firstName: 'Wendy',
  lastName: 'Paz Loayza',
  email: 'wendy@example.com',
  phone: '943000002',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
} satisfies Customer;
