import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const duo = homeService('internetAndPhone', {
  identifier: '54231876',
  owner: '88888888',
  plan: 'Ziz Idadavad 100 Mbps + Voz',
  price: 89.9,
  technology: 'FTTH',
  speed: 100,
  department: 'AREQUIPA',
  province: 'AREQUIPA',
  district: 'YANAHUARA',
  ubigeo: '040126',
});

export default {
  shows: 'home internet and landline with two overdue bills',
  documentType: 'DNI',
  documentNumber: '88888888',
  password: '123456',
  firstName: 'Úrsula',
  lastName: 'Chávez Begazo',
  email: 'ursula.chavez@example.com',
  phone: '988111222',
  status: 'active',
  products: [duo],
  balances: {},
  digitalIdentity: {
    status: 'OK',
    digitalIdentity: {
      status: 'failed',
      validationError: Array.from({ length: 4 }, () => ({ code: '4020001005' })),
    },
  },
  bills: { '54231876': [bill(duo, -40, 89.9), bill(duo, -10, 94.5), bill(duo, 20, 89.9)] },
} satisfies Customer;
