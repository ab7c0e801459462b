import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'signs in by mobile number: one of her two lines',
  documentType: 'DNI',
  documentNumber: '25252525',
  password: '123456',
  firstName: 'Sofía',
  lastName: 'Arana Puertas',
  email: 'sofia.arana@example.com',
  phone: '925252525',
  byCode: true,
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '925252525',
      owner: '25252525',
      plan: 'Ilimitado 29.90',
      price: 29.9,
      order: 2,
    }),
    mobileLine('prepaid', {
      identifier: '925252526',
      owner: '25252525',
      plan: 'Prepago Libre',
      price: 0,
      order: 1,
    }),
  ],
  balances: {
    '925252525': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 10_240,
          consumptionValue: 4_096,
          consumptionPercentage: 60,
          durationTime: 14,
        },
      ],
    },
  },
  bills: {},
} satisfies Customer;
