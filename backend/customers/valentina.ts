import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: "a foreigners' card and a Rodived line, and no offers",
  documentType: 'CE',
  documentNumber: '001234567',
  password: '123456',
  firstName: 'Valentina',
  lastName: 'Rodríguez Chacón',
  email: 'valentina.rodriguez@example.com',
  phone: '966111222',
  status: 'active',
  products: [
    mobileLine('rodived', {
      identifier: '966111222',
      owner: '001234567',
      plan: 'Rodived',
      price: 0,
    }),
  ],
  balances: {
    '966111222': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos',
          type: 'data',
          category: 'Limitado',
          maxValue: 4_096,
          consumptionValue: 1_024,
          consumptionPercentage: 75,
          durationTime: 12,
        },
        {
          group: 'Plan',
          name: 'Whatsapp',
          type: 'app',
          category: 'Ilimitado',
          maxValue: 0,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 12,
        },
      ],
      prepaidBalance: { amount: 0, expirationDays: inDays(12) },
    },
  },
  bills: {},
  advertising: [],
} satisfies Customer;
