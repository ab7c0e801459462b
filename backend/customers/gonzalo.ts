import type { Customer } from '../customer.ts';
import { bundle } from '../products.ts';

const total = bundle(
  'internetAndPhone',
  {
    identifier: '15100002',
    owner: '51000002',
    plan: 'Zelkoran Total 200 Mbps',
    price: 189.9,
    technology: 'FTTH',
    speed: 200,
    department: 'LIMA',
    province: 'LIMA',
    district: 'BREÑA',
    ubigeo: '150105',
  },
  [{ identifier: '951000051', plan: 'Total 40 GB', price: 39.9 }],
);

export default {
  shows: 'a bundle with as many further lines as it can have',
  documentType: 'DNI',
  documentNumber: '51000002',
  password: '123456',
  firstName: 'Gonzalo',
  lastName: 'Prado Luna',
  email: 'gonzalo.prado@example.com',
  phone: '951000051',
  status: 'active',
  products: [total],
  extraLines: {
    pendientes: [],
    afiliados: ['ALMA PRADO', 'HÉCTOR PRADO', 'INÉS LUNA'].map((name, i) => ({
      phone: `95100006${i}`,
      name,
      affiliationDate: '02/02/2026',
      disenroll: true,
    })),
  },
  balances: {},
  bills: {},
} satisfies Customer;
