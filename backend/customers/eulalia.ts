import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '951500001',
  owner: '51500001',
  plan: 'Ilimitado 55.90',
  price: 55.9,
});

export default {
  shows: 'a postpaid line with three stored contracts',
  documentType: 'DNI',
  documentNumber: '51500001',
  password: '123456',
  firstName: 'Eulalia',
  lastName: 'Ríos Paredes',
  email: 'eulalia.rios@example.com',
  phone: '951500001',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
  documents: {
    '951500001': [
      '0130 Contrato de servicio postpago - 951500001',
      '0131 Contrato de financiamiento de equipo móvil - 951500001',
      'Cartilla de información',
    ],
  },
  dataUse: { '951500001': [12.4, 8, 31.5, 0, 104.2, 22.5] },
} satisfies Customer;
