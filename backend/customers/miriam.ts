import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

export default {
  shows: 'home internet, and no mobile number: codes reach her by e-mail alone',
  documentType: 'DNI',
  documentNumber: '31313131',
  password: '123456',
  firstName: 'Miriam',
  lastName: 'Gonzales Vidal',
  email: 'miriam.gonzales@example.com',
  phone: '',
  status: 'active',
  products: [
    homeService('internet', {
      identifier: '31313131',
      owner: '31313131',
      plan: 'Internet 200 Mbps',
      price: 79.9,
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
