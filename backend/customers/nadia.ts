import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a postpaid line that was activated today',
  documentType: 'DNI',
  documentNumber: '30303030',
  password: '123456',
  firstName: 'Nadia',
  lastName: 'Farfán Güere',
  email: 'nadia.farfan@example.com',
  phone: '933444555',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '933444555',
      owner: '30303030',
      plan: 'Ilimitado 39.90',
      price: 39.9,
      renews: 30,
    }),
  ],
  additionalData: [{ key: 'depth', value: '0' }],
  balances: {
    '933444555': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 30_720,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 30,
        },
      ],
    },
  },
  bills: {},
} satisfies Customer;
