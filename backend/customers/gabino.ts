import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

const days = { '947000005': 40, '947000015': 14, '947000025': 0 };

export default {
  shows: 'three postpaid lines that can still be suspended this year for 40, 14 and no days',
  documentType: 'DNI',
  documentNumber: '47000005',
  password: '123456',
  firstName: 'Gabino',
  lastName: 'Rosas Vela',
  email: 'gabino.rosas@example.com',
  phone: '947000005',
  status: 'active',
  products: Object.entries(days).map(([identifier, left], i) =>
    mobileLine('postpaid', {
      identifier,
      owner: '47000005',
      plan: `Ilimitado con ${left} días`,
      price: 39.9,
      order: i + 1,
    }),
  ),
  balances: {},
  bills: {},
  suspensionDays: days,
} satisfies Customer;
