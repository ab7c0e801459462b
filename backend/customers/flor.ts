import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = (identifier: string, order: number) =>
  mobileLine('prepaid', { identifier, owner: '53000001', plan: 'Prepago Libre', price: 0, order });

export default {
  shows: 'two prepaid lines, one of them with a turn at the roulette',
  documentType: 'DNI',
  documentNumber: '53000001',
  password: '123456',
  firstName: 'Flor',
  lastName: 'Palomino Rivas',
  email: 'flor.palomino@example.com',
  phone: '953000011',
  status: 'active',
  products: [line('953000011', 1), line('953000012', 2)],
  balances: {
    '953000011': {
      balances: [],
      prepaidBalance: { amount: 8, expirationDays: inDays(20) },
    },
    '953000012': {
      balances: [],
      prepaidBalance: { amount: 2, expirationDays: inDays(4) },
    },
  },
  bills: {},
  bonuses: { '953000011': { hasSpin: true } },
  widgets: {
    also: [{ name: 'ServiceBenefitsPlanBlindajeComponent', widgetID: 21, order: 40, status: true }],
  },
} satisfies Customer;
