import type { Customer } from '../customer.ts';
import { homeService, mobileLine } from '../products.ts';

const home = homeService('trio', {
  identifier: '14100200',
  owner: '41000001',
  plan: 'Vazu 200 Mbps',
  price: 179.9,
  technology: 'FTTH',
  speed: 200,
  decoders: 2,
  department: 'LIMA',
  province: 'LIMA',
  district: 'SURQUILLO',
  ubigeo: '150141',
  subProduct: { accessNilOrderId: 'NIL-4100001' },
  more: {
    additionalData: [{ key: 'idBillingOfferPlanMultidestination', value: '64000010-64000020' }],
  },
});

const [, internet, tv] = home['subProducts'] as Record<string, unknown>[];
const repeater = { sapID: 'REP-PLUS', redeableName: 'Repetidor', ultraWifiModel: 'Wi-Fi Plus' };
Object.assign(internet, { svaRepeaters: [repeater, repeater] });
Object.assign(tv, {
  svaChannels: [
    {
      idBillingOffer: '63000030',
      packName: 'Bloque HD',
      redeableName: 'Bloque HD',
      priceAmount: 20,
      startDate: '14/02/2025',
      acquired: 1,
    },
  ],
});

export default {
  shows: 'a trio on fibre with a block of channels, two repeaters and two call plans',
  documentType: 'DNI',
  documentNumber: '41000001',
  password: '123456',
  firstName: 'Amalia',
  lastName: 'Chumpitaz Loayza',
  email: 'amalia.chumpitaz@example.com',
  phone: '941000001',
  status: 'active',
  products: [
    home,
    mobileLine('postpaid', {
      identifier: '941000001',
      owner: '41000001',
      plan: 'Ilimitado 39.90',
      price: 39.9,
      order: 2,
    }),
  ],
  balances: { '941000001': { balances: [] } },
  bills: {},
  widgets: {
    also: [
      {
        name: 'ServiceMultidestinoPlanComponent',
        widgetID: 33,
        order: 99,
        status: true,
        elements: [],
      },
    ],
  },
} satisfies Customer;
