import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';

export default {
  shows: 'no products but a partner video subscription',
  documentType: 'DNI',
  documentNumber: '26262626',
  password: '123456',
  firstName: 'Diego',
  lastName: 'Tapia Rengifo',
  email: 'diego.tapia@example.com',
  phone: '926262626',
  status: 'active',
  products: [],
  amazon: [
    {
      productID: 0,
      identifier: '926262626',
      productName: 'Amazon Prime Video',
      status: 'active',
      order: 1,
      values: {
        productType: 'ott',
        publicId: '926262626',
        name: 'Prime Video',
        status: 'active',
        startDate: inDays(-60),
        terminationDate: inDays(30),
        promoId: 'PV-3M',
        alias: 'Prime Video',
      },
    },
  ],
  balances: {},
  bills: {},
} satisfies Customer;
