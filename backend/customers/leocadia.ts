import type { Customer } from '../customer.ts';
import { bill, homeService } from '../products.ts';

const trio = homeService('trio', {
  identifier: '14800002',
  owner: '48000002',
  plan: 'Vazu 300 Mbps TV Estándar',
  price: 189.9,
  technology: 'HFC',
  speed: 300,
  decoders: 3,
  department: 'LIMA',
  province: 'LIMA',
  district: 'BREÑA',
  ubigeo: '150105',
});
const numbers: Readonly<Record<string, string>> = { broadband: '14810002', cableTv: '14820002' };
const subProducts = (trio['subProducts'] as { productType: string; publicId: string }[]).map(
  (part) => ({ ...part, publicId: numbers[part.productType] ?? part.publicId }),
);

export default {
  shows: 'a trio whose internet and television have numbers of their own; three decoders',
  documentType: 'DNI',
  documentNumber: '48000002',
  password: '123456',
  firstName: 'Leocadia',
  lastName: 'Ventura Ríos',
  email: 'leocadia.ventura@example.com',
  phone: '948000002',
  status: 'active',
  products: [{ ...trio, subProducts }],
  balances: {},
  bills: { '14800002': [bill(trio, 12, 189.9)] },
} satisfies Customer;
