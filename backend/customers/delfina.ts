import type { Customer } from '../customer.ts';
import { bill, mobileLine } from '../products.ts';

const number = { identifier: '974000001', owner: '71000004' };
const former = mobileLine('postpaid', {
  ...number,
  plan: 'Ilimitado 39.90',
  price: 39.9,
  order: 2,
  suspension: 'SC',
  more: { accountCode: '1974000009', subscriberCode: '2974000009' },
});

export default {
  shows: 'a prepaid line whose former contract is still listed, with the same number and a debt',
  documentType: 'DNI',
  documentNumber: number.owner,
  password: '123456',
  firstName: 'Delfina',
  lastName: 'Ccori Quispe',
  email: 'delfina.ccori@example.com',
  phone: number.identifier,
  status: 'active',
  products: [mobileLine('prepaid', { ...number, plan: 'Prepago Libre', price: 0 }), former],
  balances: {},
  bills: { [number.identifier]: [bill(former, -40, 39.9)] },
} satisfies Customer;
