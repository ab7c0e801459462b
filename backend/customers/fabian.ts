import type { Customer } from '../customer.ts';
import { inDays } from '../days.ts';
import { mobileLine } from '../products.ts';

const line = mobileLine('postpaid', {
  identifier: '942000005',
  owner: '42000005',
  plan: 'Ilimitado 39.90',
  price: 39.9,
});

export default {
  shows: 'a postpaid line whose plan was changed in this billing cycle',
  documentType: 'DNI',
  documentNumber: '42000005',
  password: '123456',
  firstName: 'Fabián',
  lastName: 'Mora Solís',
  email: 'fabian@example.com',
  phone: '942000005',
  status: 'active',
  products: [line],
  balances: {},
  bills: {},
  sales: [
    {
      id: 'AMM4200000005',
      status: 'submitted',
      creationDate: `${inDays(-2)}T15:30:00.000Z`,
      productOffering: { productOfferingPrice: [{ name: 'Ilimitado S/ 49.90' }] },
      commercialOperation: [
        { name: 'CAMBIO DE PLAN', product: { publicId: '942000005', productType: 'mobile' } },
      ],
    },
  ],
} satisfies Customer;
