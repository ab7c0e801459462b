import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('prepaid', {
  identifier: '943000005',
  owner: '43000005',
  plan: 'Prepago Libre',
  price: 0,
  values: { startDate: inDays(-60) },
  more: { additionalData: [{ key: 'PlaceBillingId', value: '' }] },
});

export default {
  shows:
    'a prepaid line that is just old enough for a monthly plan, and has no address for its bills',
  documentType: 'DNI',
  documentNumber: '43000005',
  password: '123456',
  firstName: 'Hilario',
  lastName: 'Condo Mayta',
  email: 'hilario@example.com',
  phone: '943000005',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
} satisfies Customer;
