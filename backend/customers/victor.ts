import type { Customer } from '../customer.ts';
import { bill, homeService, mobileLine } from '../products.ts';

const address = {
  owner: '38383838',
  system: 'KETU' as const,
  department: 'LIMA',
  province: 'LIMA',
  district: 'SURCO',
  ubigeo: '150140',
};
const trio = homeService('trio', {
  ...address,
  identifier: '12323232',
  plan: 'Vazu 200 Mbps TV Estándar',
  price: 169.9,
  order: 1,
  technology: 'HFC',
  speed: 200,
  decoders: 1,
});
const beach = homeService('internet', {
  ...address,
  identifier: '12323233',
  plan: 'Internet Fibra 300 Mbps',
  price: 99.9,
  order: 2,
  technology: 'FTTH',
  speed: 300,
});
const line = mobileLine('postpaid', {
  identifier: '938383838',
  owner: '38383838',
  plan: 'Ilimitado 39.90',
  price: 39.9,
  order: 3,
  system: 'KETU',
});

export default {
  shows: 'bills of older back offices: two homes, one overdue, and a mobile line',
  documentType: 'DNI',
  documentNumber: '38383838',
  password: '123456',
  firstName: 'Víctor',
  lastName: 'Zegarra Olaya',
  email: 'victor.zegarra@example.com',
  phone: '938383838',
  status: 'active',
  products: [trio, beach, line],
  balances: {},
  bills: {
    '12323232': [bill(trio, 12, 169.9)],
    '12323233': [bill(beach, -20, 99.9), bill(beach, 10, 104.5)],
    '938383838': [bill(line, -6, 39.9)],
  },
} satisfies Customer;
