import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a corporate line, whose number cannot be used to sign in',
  documentType: 'DNI',
  documentNumber: '40404040',
  password: '123456',
  firstName: 'Marco',
  lastName: 'Salas Injante',
  email: 'marco.salas@example.com',
  phone: '944777888',
  corporate: true,
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '944777888',
      owner: '40404040',
      plan: 'Ilimitado 39.90',
      price: 39.9,
    }),
  ],
  balances: {
    '944777888': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 30_720,
          consumptionValue: 18_124,
          consumptionPercentage: 41,
          durationTime: 14,
        },
      ],
    },
  },
  bills: {},
} satisfies Customer;
