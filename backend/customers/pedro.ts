import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a line suspended at his own request',
  documentType: 'DNI',
  documentNumber: '20202020',
  password: '123456',
  firstName: 'Pedro',
  lastName: 'Ccori Muñoz',
  email: 'pedro.ccori@example.com',
  phone: '922333444',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '922333444',
      owner: '20202020',
      plan: 'Ilimitado 39.90',
      price: 39.9,
      suspension: 'SU',
    }),
  ],
  balances: { '922333444': { balances: [] } },
  bills: {},
} satisfies Customer;
