import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'two lines, both suspended',
  documentType: 'DNI',
  documentNumber: '23232323',
  password: '123456',
  firstName: 'Gloria',
  lastName: 'Huamán Tello',
  email: 'gloria.huaman@example.com',
  phone: '923232323',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '923232323',
      owner: '23232323',
      plan: 'Ilimitado 29.90',
      price: 29.9,
      order: 2,
      suspension: 'LS',
    }),
    mobileLine('postpaid', {
      identifier: '923232324',
      owner: '23232323',
      plan: 'Ilimitado 29.90',
      price: 29.9,
      order: 1,
      suspension: 'SU',
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
