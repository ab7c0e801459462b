import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: "a postpaid line on a foreigners' card, with a partner's video on offer",
  documentType: 'CE',
  documentNumber: '530000021',
  password: '123456',
  firstName: 'Hanna',
  lastName: 'Lindqvist',
  email: 'hanna.lindqvist@example.com',
  phone: '953000021',
  status: 'active',
  products: [
    mobileLine('postpaid', {
      identifier: '953000021',
      owner: '530000021',
      plan: 'Ilimitado 55.90',
      price: 55.9,
    }),
  ],
  balances: { '953000021': { balances: [] } },
  bills: {},
  widgets: { also: [{ name: 'ServiceAmazonComponent', widgetID: 70, order: 40, status: true }] },
} satisfies Customer;
