import type { Customer, Widget } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000006',
  owner: '43000006',
  plan: 'Prepago Libre',
  price: 0,
  values: { startDate: inDays(-75) },
});

const name = 'ServiceExchangePlanComponent';
const changePlan: Widget = {
  name,
  widgetID: 13,
  order: 20,
  status: true,
  elements: ['limite_prepost:90', 'elegibles_flow'].map((element) => ({
    elementCode: element,
    elementState: true,
    elementName: element,
  })),
};

export default {
  shows: 'a prepaid line that has to wait for ninety days',
  documentType: 'DNI',
  documentNumber: '43000006',
  password: '123456',
  firstName: 'Ximena',
  lastName: 'Lazo Pinto',
  email: 'ximena@example.com',
  phone: '943000006',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
  widgets: { without: [name], also: [changePlan] },
} satisfies Customer;
