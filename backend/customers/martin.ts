import type { Customer } from '../customer.ts';
import { momentOf } from '../days.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a line suspended at his request, and its reactivation under way',
  documentType: 'DNI',
  documentNumber: '21212121',
  password: '123456',
  firstName: 'Martín',
  lastName: 'Quispe Oré',
  email: 'martin.quispe@example.com',
  phone: '921212121',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '921212121',
      owner: '21212121',
      plan: 'Ilimitado 39.90',
      price: 39.9,
      suspension: 'SU',
    }),
  ],
  orders: {
    '921212121': [
      {
        type: 4,
        uniqueCode: 'RS-4471902',
        offerName: 'Reactivación de servicio',
        origin: 'APP',
        requestDate: momentOf(-1),
      },
    ],
  },
  balances: { '921212121': { balances: [] } },
  bills: {},
} satisfies Customer;
