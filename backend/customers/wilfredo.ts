import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '14646465',
  owner: '46464647',
  plan: 'Vazu 200 Mbps TV Estándar',
  price: 169.9,
  technology: 'HFC',
  speed: 200,
  department: 'LIMA',
  province: 'LIMA',
  district: 'COMAS',
  ubigeo: '150110',
  more: { subProducts: [{ productType: 'broadband', publicId: '14646465' }] },
});

export default {
  shows: 'a home whose list of services lacks the television that it has',
  documentType: 'DNI',
  documentNumber: '46464647',
  password: '123456',
  firstName: 'Wilfredo',
  lastName: 'Huamán Ccori',
  email: 'wilfredo.huaman@example.com',
  phone: '946464647',
  status: 'active',
  products: [trio],
  balances: {},
  bills: {},
} satisfies Customer;
