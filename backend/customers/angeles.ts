import type { Customer } from '../customer.ts';
import { bill, bundle, mobileLine } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '12345678',
    owner: '44444444',
    plan: 'Zelkoran Total 400 Mbps',
    price: 249.9,
    order: 1,
    system: 'KETU',
    technology: 'FTTH',
    speed: 400,
    decoders: 2,
    department: 'LIMA',
    province: 'LIMA',
    district: 'JESÚS MARÍA',
    ubigeo: '150113',
  },
  [
    { identifier: '944111222', plan: 'Total Ilimitado', price: 49.9 },
    { identifier: '944333444', plan: 'Total 40 GB', price: 39.9 },
  ],
);

const ownLine = mobileLine('postpaid', {
  identifier: '944555666',
  owner: '44444444',
  plan: 'Ilimitado 55.90',
  price: 55.9,
  order: 2,
  renews: 21,
});

export default {
  shows: 'a bundle with two mobile lines, and a postpaid line beside it',
  documentType: 'DNI',
  documentNumber: '44444444',
  password: '123456',
  firstName: 'María de los Ángeles',
  lastName: 'Villanueva-Huamán de la Peña y Cárdenas',
  email: 'angeles.villanueva@example.com',
  phone: '944555666',
  status: 'active',
  products: [total, ownLine],
  balances: {
    '944111222': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos Libres',
          type: 'data',
          category: 'Ilimitado',
          maxValue: 0,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 14,
        },
        {
          group: 'Plan',
          name: 'SMS',
          type: 'sms',
          category: 'Limitado',
          maxValue: 500,
          consumptionValue: 35,
          consumptionPercentage: 93,
          durationTime: 14,
        },
      ],
    },
    '944333444': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 40_960,
          consumptionValue: 38_912,
          consumptionPercentage: 5,
          durationTime: 14,
        },
        {
          group: 'Plan',
          name: 'Llamadas',
          type: 'voice',
          category: 'Ilimitado',
          maxValue: 0,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 14,
        },
      ],
    },
    '944555666': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 76_800,
          consumptionValue: 15_360,
          consumptionPercentage: 80,
          durationTime: 21,
        },
        {
          group: 'Bono',
          name: 'Bono Bienvenida',
          type: 'data',
          category: 'Limitado',
          maxValue: 5_120,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 1,
        },
      ],
    },
  },
  bills: { '12345678': [bill(total, 6, 339.7)], '944555666': [bill(ownLine, 15, 55.9)] },
} satisfies Customer;
