import type { Customer } from '../customer.ts';
import { momentOf } from '../days.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a postpaid line that is being cancelled',
  documentType: 'DNI',
  documentNumber: '43000007',
  password: '123456',
  firstName: 'Tadeo',
  lastName: 'Ríos Carpio',
  email: 'tadeo@example.com',
  phone: '943000007',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '943000007',
      owner: '43000007',
      plan: 'Ilimitado 39.90',
      price: 39.9,
    }),
  ],
  balances: {},
  bills: {},
  orders: {
    '943000007': [
      {
        type: 2,
        uniqueCode: 'AMM4300000007',
        offerName: 'Ilimitado 39.90',
        origin: 'APP',
        requestDate: momentOf(-1),
      },
    ],
  },
} satisfies Customer;
