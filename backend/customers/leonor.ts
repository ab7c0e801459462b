import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = (identifier: string, order: number, suspension?: 'SU') =>
  mobileLine('postpaid', {
    identifier,
    owner: '49000001',
    plan: 'Ilimitado 39.90',
    price: 39.9,
    order,
    suspension,
  });

export default {
  shows: 'a line that works, and one that is suspended at her request',
  documentType: 'DNI',
  documentNumber: '49000001',
  password: '123456',
  firstName: 'Leonor',
  lastName: 'Vidal Sosa',
  email: 'leonor.vidal@example.com',
  phone: '949000001',
  status: 'active',
  products: [line('949000001', 1), line('949000011', 2, 'SU')],
  balances: {},
  bills: {},
} satisfies Customer;
