import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const internet = homeService('router', {
  identifier: '10292929',
  owner: '29292929',
  plan: 'Internet 60 Mbps',
  price: 69.9,
  technology: 'HFC',
  speed: 60,
  department: 'LAMBAYEQUE',
  province: 'CHICLAYO',
  district: 'PIMENTEL',
  ubigeo: '140112',
});

export default {
  shows: "internet alone, with a partner's video subscription to activate",
  documentType: 'DNI',
  documentNumber: '29292929',
  password: '123456',
  firstName: 'Irene',
  lastName: 'Muro Santamaría',
  email: 'irene.muro@example.com',
  phone: '929292929',
  status: 'active',
  products: [{ ...internet, ott: [{ ottId: 'MOTT0000002', ottName: 'ZEVOD+' }] }],
  balances: {},
  bills: {},
  widgets: {
    also: [
      { name: 'DisneyPlusComponent', widgetID: 30, order: 2, status: true, elements: [] },
      { name: 'ServiceAmazonComponent', widgetID: 31, order: 2, status: true, elements: [] },
    ],
  },
} satisfies Customer;
