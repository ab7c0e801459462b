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
const prepaid = mobileLine('prepaid', {
  identifier: '931313134',
  owner: '37373737',
  plan: 'Prepago Libre',
  price: 0,
  order: 4,
});

export default {
  shows:
    'lines with three bills, with one that is being paid, with nothing owed, and a prepaid one',
  documentType: 'DNI',
  documentNumber: '37373737',
  password: '123456',
  firstName: 'Paola',
  lastName: 'Arce Mendívil',
  email: 'paola.arce@example.com',
  phone: '931313131',
  status: 'active',
  products: [line, second, paid, prepaid],
  balances: {},
  bills: {
    '931313131': [bill(line, -38, 55.9), bill(line, -8, 61.45), bill(line, 22, 55.9)],
    '931313132': [{ ...bill(second, -4, 45.3), status: 'process' }, bill(second, 26, 39.9)],
  },
  schedules: { '931313131': { isOffered: true }, '931313132': { isOn: true } },
} satisfies Customer;
