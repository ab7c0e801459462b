import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const television = homeService('tv', {
  identifier: '14800001',
  owner: '48000001',
  plan: 'TV Estándar Digital',
  price: 79.9,
  technology: 'HFC',
  speed: 0,
  decoders: 2,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BREÑA',
  ubigeo: '150105',
});

export default {
  shows: 'television alone, with two decoders to look after',
  documentType: 'DNI',
  documentNumber: '48000001',
  password: '123456',
  firstName: 'Eudora',
  lastName: 'Palomino Vera',
  email: 'eudora.palomino@example.com',
  phone: '948000001',
  status: 'active',
  products: [television],
  balances: {},
  bills: { '14800001': [bill(television, 12, 79.9)] },
  widgets: {
    also: [{ name: 'GestionHogarComponent', widgetID: 11, order: 5, status: true, elements: [] }],
  },
} satisfies Customer;
