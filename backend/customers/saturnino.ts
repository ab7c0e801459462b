import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '15150002',
  owner: '51500002',
  plan: 'Vazu 400 Mbps TV Avanzada',
  price: 209.9,
  technology: 'FTTH',
  speed: 400,
  decoders: 2,
  department: 'LIMA',
  province: 'LIMA',
  district: 'JESÚS MARÍA',
  ubigeo: '150113',
  more: {
    addOns: [
      { name: 'Bloque de canales HD', price: 20 },
      { name: 'Repetidor Ultra Wifi para casas de dos pisos o más', price: 12 },
    ],
  },
});

export default {
  shows: 'a home trio with five services, and no stored contract',
  documentType: 'DNI',
  documentNumber: '51500002',
  password: '123456',
  firstName: 'Saturnino',
  lastName: 'Cáceres Lazo',
  email: 'saturnino.caceres@example.com',
  phone: '951500002',
  status: 'active',
  products: [trio],
  balances: {},
  bills: {},
} satisfies Customer;
