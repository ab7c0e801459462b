import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const plan = { owner: '52200001', plan: 'Ilimitado 69.90', price: 69.9 };

export default {
  shows: "two postpaid lines, each with a partner's video on offer",
  documentType: 'DNI',
  documentNumber: '52200001',
  password: '123456',
  firstName: 'Leoncio',
  lastName: 'Barreto Ríos',
  email: 'leoncio.barreto@example.com',
  phone: '952200011',
  status: 'active',
  products: [
    mobileLine('postpaid', { ...plan, identifier: '952200011', order: 1 }),
    mobileLine('postpaid', { ...plan, identifier: '952200012', order: 2 }),
  ],
  balances: { '952200011': { balances: [] }, '952200012': { balances: [] } },
  bills: {},
  widgets: { also: [{ name: 'ServiceAmazonComponent', widgetID: 70, order: 40, status: true }] },
} satisfies Customer;
