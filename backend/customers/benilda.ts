import type { Customer } from '../customer.ts';
import { bill, bundle } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '16100001',
    owner: '61900001',
    plan: 'Zelkoran Total 600 Mbps',
    price: 289.9,
    technology: 'FTTH',
    speed: 600,
    decoders: 2,
    department: 'LIMA',
    province: 'LIMA',
    district: 'SURQUILLO',
    ubigeo: '150141',
  },
  [
    { identifier: '961900011', plan: 'Total Ilimitado', price: 49.9, suspension: 'LS' },
    { identifier: '961900012', plan: 'Total 40 GB', price: 39.9 },
    {
      identifier: '961900013',
      plan: 'Total 40 GB',
      price: 39.9,
      values: { name: null, description: null, productOfferingId: null },
      more: { additionalData: null, renovationDate: null },
    },
    { identifier: '961900014', plan: 'Total 20 GB', price: 0 },
    { identifier: '961900015', plan: 'Total Ilimitado', price: 49.9 },
  ],
);
const data = (used: number) => ({
  group: 'Plan' as const,
  name: 'Datos en Alta Velocidad',
  type: 'data' as const,
  category: 'Limitado' as const,
  maxValue: 40_960,
  consumptionValue: 409.6 * used,
  consumptionPercentage: 100 - used,
  durationTime: 14,
});

export default {
  shows: 'a bundle with five lines: one is stolen, one has a plan without a name',
  documentType: 'DNI',
  documentNumber: '61900001',
  password: '123456',
  firstName: 'Benilda',
  lastName: 'Ríos Palomino',
  email: 'benilda.rios@example.com',
  phone: '961900011',
  status: 'active',
  products: [total],
  balances: {
    '961900011': { balances: [data(20)] },
    '961900013': { balances: [data(70)] },
    '961900015': { balances: [data(100)] },
  },
  bills: { '16100001': [bill(total, 8, 469.5)] },
} satisfies Customer;
