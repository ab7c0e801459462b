import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

export default {
  shows: 'no account yet: her home service has no number that could get a code',
  documentType: 'DNI',
  documentNumber: '70707070',
  hasNoAccount: true,
  password: '',
  firstName: 'Teresa',
  lastName: 'Campos Ruiz',
  email: '',
  phone: '',
  status: 'active',
  products: [
    homeService('phone', {
      identifier: '14708899',
      owner: '70707070',
      plan: 'Voz',
      price: 39.9,
      technology: 'HFC',
      speed: 0,
      department: 'LIMA',
      province: 'LIMA',
      district: 'SURQUILLO',
      ubigeo: '150141',
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
