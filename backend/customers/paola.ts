import type { Customer } from '../customer.ts';
import { bill, mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '931313131',
  owner: '37373737',
  plan: 'Ilimitado 55.90',
  price: 55.9,
  order: 1,
});
const second = mobileLine('postpaid', {
  identifier: '931313132',
  owner: '37373737',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  order: 2,
});
const paid = mobileLine('postpaid', {
  identifier: '931313133',
  owner: '37373737',
  plan: 'Ilimitado 29.90',
  price: 29.9,
  order: 3,
});

export default {
  shows: 'three lines: three bills, one of them being paid, and nothing owed',
  documentType: 'DNI',
  documentNumber: '37373737',
  password: '123456',
  firstName: 'Paola',
  lastName: 'Arce Mendívil',
  email: 'paola.arce@example.com',
  phone: '931313131',
  status: 'active',
  products: [line, second, paid],
  balances: {},
  bills: {
    '931313131': [bill(line, -38, 55.9), bill(line, -8, 61.45), bill(line, 22, 55.9)],
    '931313132': [{ ...bill(second, -4, 39.9), status: 'process' }, bill(second, 26, 39.9)],
  },
  schedules: { '931313131': { isOffered: true }, '931313132': { isOn: true } },
} satisfies Customer;
