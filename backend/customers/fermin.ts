import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000001',
  owner: '42000001',
  plan: 'Ilimitado 74.90',
  price: 74.9,
});

export default {
  shows: 'a postpaid line that pays for leaving its plan early',
  documentType: 'DNI',
  documentNumber: '42000001',
  password: '123456',
  firstName: 'Fermín',
  lastName: 'Salas Pinto',
  email: 'fermin@example.com',
  phone: '942000001',
  status: 'active',
  products: [line],
  balances: {
    '942000001': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 112_640,
          consumptionValue: 100_000,
          consumptionPercentage: 88,
          durationTime: 14,
        },
      ],
    },
  },
  bills: {},
  penalties: { '942000001': 120.5 },
} satisfies Customer;
