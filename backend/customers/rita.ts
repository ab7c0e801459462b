import type { Customer } from '../customer.ts';
import { bill, homeService, mobileLine } from '../products.ts';

const television = homeService('tv', {
  identifier: '15151515',
  owner: '15151515',
  plan: 'TV Estándar Digital',
  price: 79.9,
  order: 1,
  technology: 'FTTH',
  speed: 0,
  decoders: 1,
  department: 'PIURA',
  province: 'PIURA',
  district: 'CASTILLA',
  ubigeo: '200104',
});

const line = mobileLine('postpaid', {
  identifier: '915151515',
  owner: '15151515',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  order: 2,
  suspension: 'SC',
});

export default {
  shows: 'home television alone, and a line suspended for debt beside it',
  documentType: 'DNI',
  documentNumber: '15151515',
  password: '123456',
  firstName: 'Rita',
  lastName: 'Seminario Vilela',
  email: 'rita.seminario@example.com',
  phone: '915151515',
  status: 'active',
  products: [television, line],
  balances: { '915151515': { balances: [] } },
  bills: { '915151515': [bill(line, -12, 39.9)] },
  widgets: {
    also: [
      {
        name: 'ServiceAcquireInternetComponent',
        widgetID: 32,
        order: 5,
        status: true,
        elements: [
          {
            elementName: 'LINK-ACQUIRE-INTERNET',
            elementCode: '{pages}/contratar/internet',
            elementState: true,
          },
        ],
      },
    ],
  },
} satisfies Customer;
