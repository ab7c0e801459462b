import type { Customer } from '../customer.ts';
import { bill, mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '987654321',
  owner: '11111111',
  plan: 'Ilimitado 39.90',
  price: 39.9,
});

export default {
  shows: 'a postpaid line with balances and a bill to pay',
  documentType: 'DNI',
  documentNumber: '11111111',
  password: '123456',
  firstName: 'Lucía',
  lastName: 'Quispe Ñahui',
  email: 'lucia.quispe@example.com',
  phone: '987654321',
  status: 'active',
  products: [line],
  balances: {
    '987654321': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 30_720,
          consumptionValue: 11_776,
          consumptionPercentage: 62,
          durationTime: 14,
        },
        {
          group: 'Paquete',
          name: 'Paquete Redes',
          type: 'data',
          category: 'Limitado',
          maxValue: 2_048,
          consumptionValue: 1_748,
          consumptionPercentage: 15,
          durationTime: 3,
        },
        {
          group: 'Plan',
          name: 'Llamadas',
          type: 'voice',
          category: 'Ilimitado',
          maxValue: 0,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 14,
        },
      ],
    },
  },
  bills: { '987654321': [bill(line, 9, 39.9)] },
} satisfies Customer;
