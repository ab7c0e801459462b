import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const duo = {
  ...homeService('tvAndPhone', {
    identifier: '44556677',
    owner: '34343434',
    plan: 'Dúo TV + Fijo',
    price: 89.9,
    technology: 'HFC',
    speed: 0,
    decoders: 1,
    department: 'LA LIBERTAD',
    province: 'TRUJILLO',
    district: 'TRUJILLO',
    ubigeo: '130101',
  }),
  productName: 'Dúo TV + Fijo',
};

export default {
  shows: 'home television and landline with many bills',
  documentType: 'DNI',
  documentNumber: '34343434',
  password: '123456',
  firstName: 'Sandra',
  lastName: 'Rebaza Vidal',
  email: 'sandra.rebaza@example.com',
  phone: '934343434',
  status: 'active',
  products: [duo],
  balances: {},
  bills: {
    '44556677': [-190, -160, -130, -100, -70, -40, -10, 20].map((due) => bill(duo, due, 89.9)),
  },
} satisfies Customer;
