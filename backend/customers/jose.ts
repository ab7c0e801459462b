import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a prepaid line with balance and no packages',
  documentType: 'DNI',
  documentNumber: '22222222',
  password: '123456',
  firstName: 'José',
  lastName: 'Mamani Condori',
  email: 'jose.mamani@example.com',
  phone: '912345678',
  status: 'active',
  products: [
    mobileLine('prepaid', {
      identifier: '912345678',
      owner: '22222222',
      plan: 'Prepago Libre',
      price: 0,
    }),
  ],
  balances: {
    '912345678': {
      balances: [],
      prepaidBalance: { amount: 12.5, expirationDays: inDays(24) },
    },
  },
  bills: {},
} satisfies Customer;
