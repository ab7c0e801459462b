import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a postpaid line whose back ends write null for all that it lacks',
  documentType: 'DNI',
  documentNumber: '54545454',
  password: '123456',
  firstName: 'Norma',
  lastName: 'Alva Ríos',
  email: 'norma.alva@example.com',
  phone: '954545454',
  hasNulls: true,
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '954545454',
      owner: '54545454',
      plan: 'Ilimitado 39.90',
      price: 39.9,
      more: { productPS: null },
    }),
  ],
  balances: { '954545454': { balances: [] } },
  bills: {},
} satisfies Customer;
