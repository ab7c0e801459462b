import type { Customer } from '../customer.ts';
import { momentOf } from '../days.ts';
import { bill, mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000006',
  owner: '42000006',
  plan: 'Ilimitado 39.90',
  price: 39.9,
});

export default {
  shows: 'a postpaid line with an overdue bill and a plan change under way',
  documentType: 'DNI',
  documentNumber: '42000006',
  password: '123456',
  firstName: 'Olga',
  lastName: 'Prado Cueva',
  email: 'olga@example.com',
  phone: '942000006',
  status: 'active',
  products: [line],
  balances: {},
  bills: { '942000006': [bill(line, -8, 39.9)] },
  orders: {
    '942000006': [
      {
        type: 3,
        uniqueCode: 'AMM4200000006',
        offerName: 'Ilimitado 49.90',
        origin: 'APP',
        requestDate: momentOf(-1),
      },
    ],
  },
} satisfies Customer;
