import type { Customer } from '../customer.ts';
import { momentOf } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000003',
  owner: '43000003',
  plan: 'Prepago Libre',
  price: 0,
});

export default {
  shows: 'a prepaid line with a plan change under way',
  documentType: 'DNI',
  documentNumber: '43000003',
  password: '123456',
  firstName: 'Benito',
  lastName: 'Tello Ruiz',
  email: 'benito@example.com',
  phone: '943000003',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
  orders: {
    '943000003': [
      {
        type: 3,
        uniqueCode: 'AMM4300000003',
        offerName: 'Ilimitado 29.90',
        origin: 'APP',
        requestDate: momentOf(-1),
      },
    ],
  },
} satisfies Customer;
