import type { Customer, ExtraLines } from '../customer.ts';
import { bill, bundle, mobileLine } from '../products.ts';

const total = bundle(
  'trio',
  {
    identifier: '15100001',
    owner: '51000001',
    plan: 'Zelkoran Total 600 Mbps',
    price: 279.9,
    order: 1,
    technology: 'FTTH',
    speed: 600,
    decoders: 2,
    department: 'LIMA',
    province: 'LIMA',
    district: 'SURQUILLO',
    ubigeo: '150141',
  },
  [
    { identifier: '951000011', plan: 'Total Ilimitado', price: 49.9 },
    { identifier: '951000012', plan: 'Total 40 GB', price: 39.9 },
  ],
);

const line = (identifier: string, price: number, order: number) =>
  mobileLine('postpaid', {
    identifier,
    owner: '51000001',
    plan: `Ilimitado ${price.toFixed(2)}`,
    price,
    order,
  });

const invitation = (
  last: number,
  name: string,
  invitationExpirationTime: string,
  more: Partial<ExtraLines['pendientes'][0]> = {},
): ExtraLines['pendientes'][0] => ({
  state: 'CREADO PARCIALMENTE',
  name,
  phone: `95100003${last}`,
  invitationExpirationTime,
  numDocumentInv: `5100003${last}`,
  typeDocumentInv: 'DNI',
  token: `T-95100003${last}`,
  forwarding: 1,
  ...more,
});

export default {
  shows:
    'a bundle with a further line, invitations in every state, and two own lines that may join',
  documentType: 'DNI',
  documentNumber: '51000001',
  password: '123456',
  firstName: 'Ofelia',
  lastName: 'Tello Bravo',
  email: 'ofelia.tello@example.com',
  phone: '951000011',
  status: 'active',
  products: [total, line('951000021', 55.9, 2), line('951000022', 89.9, 3)],
  penalties: { '951000022': 350 },
  extraLines: {
    afiliados: [
      {
        phone: '951000041',
        name: 'RUBÉN TELLO BRAVO',
        affiliationDate: '12/03/2026',
        disenroll: true,
      },
    ],
    pendientes: [
      invitation(1, 'Sonia', '36'),
      invitation(2, 'Mauro', '5'),
      invitation(3, 'Nilda', '00'),
      invitation(4, 'Iván', '20', { forwarding: 0 }),
      invitation(5, 'Edith', '12', { state: 'VALIDADO PARCIALMENTE' }),
      invitation(6, 'Óscar', '', {
        state: 'VALIDADO REGULAR',
        invitationAcceptedDate: '20/05/2026',
      }),
    ],
  },
  balances: {},
  bills: { '15100001': [bill(total, 8, 369.7)] },
} satisfies Customer;
