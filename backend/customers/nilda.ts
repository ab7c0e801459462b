import type { Customer } from '../customer.ts';
import { homeService } from '../products.ts';

const owner = '45000002';

export default {
  shows: 'two homes on cable far from Lima: one in Cusco, one in Iquitos',
  documentType: 'DNI',
  documentNumber: owner,
  password: '123456',
  firstName: 'Nilda',
  lastName: 'Tello Huamán',
  email: 'nilda.tello@example.com',
  phone: '945000002',
  status: 'active',
  products: [
    homeService('internetAndPhone', {
      identifier: '84500300',
      owner,
      plan: 'Dúo 100 Mbps',
      price: 89.9,
      order: 1,
      technology: 'HFC',
      speed: 100,
      department: 'CUSCO',
      province: 'CUSCO',
      district: 'SAN JERONIMO',
      ubigeo: '080104',
    }),
    homeService('internetAndPhone', {
      identifier: '65500400',
      owner,
      plan: 'Dúo 100 Mbps',
      price: 89.9,
      order: 2,
      technology: 'HFC',
      speed: 100,
      department: 'LORETO',
      province: 'MAYNAS',
      district: 'IQUITOS',
      ubigeo: '160101',
    }),
  ],
  balances: {},
  bills: {},
} satisfies Customer;
