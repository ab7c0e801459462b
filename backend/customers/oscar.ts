import type { Customer } from '../customer.ts';
import { bill, bundle } from '../products.ts';

const total = bundle(
  'internetAndPhone',
  {
    identifier: '17272727',
    owner: '27272727',
    plan: 'Zelkoran Total 200 Mbps',
    price: 159.9,
    technology: 'FTTH',
    speed: 200,
    department: 'LIMA',
    province: 'LIMA',
    district: 'SURQUILLO',
    ubigeo: '150141',
  },
  [{ identifier: '927272727', plan: 'Total Ilimitado', price: 49.9 }],
);

export default {
  shows: 'a bundle with a single mobile line',
  documentType: 'DNI',
  documentNumber: '27272727',
  password: '123456',
  firstName: 'Óscar',
  lastName: 'Benites Ruiz',
  email: 'oscar.benites@example.com',
  phone: '927272727',
  status: 'active',
  products: [total],
  balances: {
    '927272727': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos Libres',
          type: 'data',
          category: 'Limitado',
          maxValue: 25_600,
          consumptionValue: 5_120,
          consumptionPercentage: 80,
          durationTime: 14,
        },
      ],
    },
  },
  bills: { '17272727': [bill(total, 12, 159.9)] },
} satisfies Customer;
