import type { Customer } from '../customer.ts';

export default {
  shows: 'no products',
  documentType: 'DNI',
  documentNumber: '66666666',
  password: '123456',
  firstName: 'Tomás',
  lastName: 'Ñaupari Olórtegui',
  email: 'tomas.naupari@example.com',
  phone: '966777888',
  status: 'active',
  products: [],
  balances: {},
  bills: {},
} satisfies Customer;
