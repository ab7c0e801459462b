import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

export default {
  shows: 'no account yet: registers with the contact number of his home service',
  documentType: 'DNI',
  documentNumber: '60606060',
  hasNoAccount: true,
  password: '',
  firstName: 'Julio',
  lastName: 'Arce Luna',
  email: '',
  phone: '966444222',
  status: 'active',
  products: [
    homeService('internet', {
      identifier: '14602233',
      owner: '60606060',
      plan: 'Internet 200 Mbps',
      price: 99.9,
      technology: 'FTTH',
      speed: 200,
      department: 'LIMA',
      province: 'LIMA',
      district: 'SURQUILLO',
      ubigeo: '150141',
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
