import type { Customer } from '../customer.ts';
import { bill, mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '977111222',
  owner: '77777777',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  suspension: 'SC',
});

export default {
  shows: 'a line suspended for debt',
  documentType: 'DNI',
  documentNumber: '77777777',
  password: '123456',
  firstName: 'Hugo',
  lastName: 'Núñez Paucar',
  email: 'hugo.nunez@example.com',
  phone: '977111222',
  status: 'active',
  products: [line],
  balances: { '977111222': { balances: [] } },
  bills: { '977111222': [bill(line, -35, 39.9), bill(line, -5, 39.9)] },
} satisfies Customer;
