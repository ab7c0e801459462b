import type { Customer } from '../customer.ts';
import { mobileLine } from '../products.ts';

export default {
  shows: 'a prepaid line that has no address for its bills yet',
  documentType: 'DNI',
  documentNumber: '49000002',
  password: '123456',
  firstName: 'Hilaria',
  lastName: 'Poma Ccari',
  email: 'hilaria.poma@example.com',
  phone: '949000002',
  status: 'active',
  products: [
    mobileLine('prepaid', {
      identifier: '949000002',
      owner: '49000002',
      plan: 'Prepago Libre',
      price: 0,
      more: { additionalData: [{ key: 'PlaceBillingId', value: '' }] },
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
