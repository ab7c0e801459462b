import type { Customer } from '../customer.ts';
import { bill, mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000004',
  owner: '43000004',
  plan: 'Prepago Libre',
  price: 0,
});

export default {
  shows: 'a prepaid line with an old bill',
  documentType: 'DNI',
  documentNumber: '43000004',
  password: '123456',
  firstName: 'Fidela',
  lastName: 'Rengifo Tapia',
  email: 'fidela@example.com',
  phone: '943000004',
  status: 'active',
  products: [line],
  balances: {},
  bills: { '943000004': [bill(line, -20, 15)] },
} satisfies Customer;
