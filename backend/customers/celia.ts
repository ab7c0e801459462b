import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '954600002',
  owner: '54600002',
  plan: 'Prepago Libre',
  price: 0,
});

const name = 'PayAmountToUpComponent';

export default {
  shows: 'a prepaid line whose top-up button the operator has taken away',
  documentType: 'DNI',
  documentNumber: '54600002',
  password: '123456',
  firstName: 'Celia',
  lastName: 'Ugarte Rey',
  email: 'celia.ugarte@example.com',
  phone: '954600002',
  status: 'active',
  products: [line],
  balances: {
    '954600002': {
      balances: [],
      prepaidBalance: { amount: 3, expirationDays: inDays(11) },
    },
  },
  bills: {},
  widgets: {
    without: [name],
    also: [
      {
        name,
        widgetID: 8,
        order: 1,
        status: true,
        elements: [{ elementCode: null, elementState: false, elementName: 'RECARGAR' }],
      },
    ],
  },
} satisfies Customer;
