import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { bill, homeService, mobileLine } from '../products.ts';

const internet = homeService('internet', {
  identifier: '10458823',
  owner: '55555555',
  plan: 'Internet Fibra 300 Mbps',
  price: 99.9,
  order: 1,
  system: 'KETU',
  technology: 'FTTH',
  speed: 300,
  department: 'CALLAO',
  province: 'CALLAO',
  district: 'LA PUNTA',
  ubigeo: '070105',
});

const postpaid = mobileLine('postpaid', {
  identifier: '955111222',
  owner: '55555555',
  plan: 'Ilimitado 29.90',
  price: 29.9,
  order: 2,
  renews: 5,
});

const prepaid = mobileLine('prepaid', {
  identifier: '955333444',
  owner: '55555555',
  plan: 'Prepago Libre',
  price: 0,
  order: 3,
});

export default {
  shows: 'home internet, a postpaid and a prepaid line, to switch between',
  documentType: 'DNI',
  documentNumber: '55555555',
  password: '123456',
  firstName: 'Carmen',
  lastName: 'Ibáñez Zúñiga',
  email: 'carmen.ibanez@example.com',
  phone: '955111222',
  status: 'active',
  products: [internet, postpaid, prepaid],
  balances: {
    '955111222': {
      balances: [
        {
          group: 'Plan',
          name: 'Datos en Alta Velocidad',
          type: 'data',
          category: 'Limitado',
          maxValue: 10_240,
          consumptionValue: 8_704,
          consumptionPercentage: 15,
          durationTime: 5,
        },
        {
          group: 'Plan',
          name: 'Llamadas',
          type: 'voice',
          category: 'Ilimitado',
          maxValue: 0,
          consumptionValue: 0,
          consumptionPercentage: 100,
          durationTime: 5,
        },
      ],
    },
    '955333444': {
      balances: [
        {
          group: 'Paquete',
          name: 'Paquete 7 días',
          type: 'data',
          category: 'Limitado',
          maxValue: 1_536,
          consumptionValue: 512,
          consumptionPercentage: 67,
          durationTime: 2,
        },
      ],
      prepaidBalance: { amount: 3, expirationDays: inDays(11) },
    },
  },
  bills: { '10458823': [bill(internet, 3, 99.9)] },
} satisfies Customer;
