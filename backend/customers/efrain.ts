import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

export default {
  shows: 'a landline alone',
  documentType: 'DNI',
  documentNumber: '47000003',
  password: '123456',
  firstName: 'Efraín',
  lastName: 'Mori Tello',
  email: 'efrain.mori@example.com',
  phone: '947000003',
  status: 'active',
  products: [
    homeService('phone', {
      identifier: '14700003',
      owner: '47000003',
      plan: 'Línea fija ilimitada',
      price: 49.9,
      technology: 'HFC',
      speed: 0,
      department: 'LIMA',
      province: 'LIMA',
      district: 'RÍMAC',
      ubigeo: '150128',
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
