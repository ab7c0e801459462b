import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '14567890',
  owner: '33333333',
  plan: 'Vazu 200 Mbps TV Estándar',
  price: 169.9,
  system: 'KETU',
  technology: 'HFC',
  speed: 200,
  decoders: 2,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BREÑA',
  ubigeo: '150105',
});

export default {
  shows: 'a home trio on cable that could move to fibre',
  documentType: 'DNI',
  documentNumber: '33333333',
  password: '123456',
  firstName: 'Andrés',
  lastName: 'Salazar Peña',
  email: 'andres.salazar@example.com',
  phone: '934567812',
  status: 'active',
  products: [trio],
  balances: {},
  digitalIdentity: {
    status: 'OK',
    digitalIdentity: { status: 'completed', validationError: [] },
  },
  bills: { '14567890': [bill(trio, 12, 169.9)] },
} satisfies Customer;
