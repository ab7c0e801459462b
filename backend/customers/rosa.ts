import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'no account yet: registers with her one line',
  documentType: 'DNI',
  documentNumber: '50505050',
  hasNoAccount: true,
  password: '',
  firstName: 'Rosa',
  lastName: 'Medina Polo',
  email: '',
  phone: '955333111',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '955333111',
      owner: '50505050',
      plan: 'Ilimitado 29.90',
      price: 29.9,
    }),
  ],
  balances: {
    '955333111': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 15_360,
          consumptionValue: 5_529,
          consumptionPercentage: 64,
          durationTime: 14,
        },
      ],
    },
  },
  bills: {},
} satisfies Customer;
