import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '15300004',
  owner: '53000004',
  plan: 'Vazu 300 Mbps',
  price: 159.9,
  technology: 'FTTH',
  speed: 300,
  decoders: 2,
  department: 'LIMA',
  province: 'LIMA',
  district: 'MIRAFLORES',
  ubigeo: '150122',
});

export default {
  shows: "a trio that includes a partner's video, and may include television on the phone",
  documentType: 'DNI',
  documentNumber: '53000004',
  password: '123456',
  firstName: 'Sara',
  lastName: 'Cornejo Luna',
  email: 'sara.cornejo@example.com',
  phone: '953000041',
  status: 'active',
  products: [{ ...trio, ott: [{ ottId: 'MOTT0000001', ottName: 'Star+' }] }],
  balances: {},
  bills: {},
  widgets: {
    also: [
      { name: 'DisneyPlusComponent', widgetID: 71, order: 40, status: true },
      { name: 'ServiceStreamingComponent', widgetID: 17, order: 41, status: true },
    ],
  },
} satisfies Customer;
