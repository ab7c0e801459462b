import { SelectedProduct } from '../../core/products/product-records';
import { PreSaleResults } from '../pre-sale/pre-sale-results';
import { bundleQuery, equipmentQuery, homeQuery } from './catalogue-query';
import { networkFacts } from './network-facts';
import { ServiceAvailability } from './service-availability';

const service = (type: string, network?: string, speed?: string | number) => ({
  '@type': type,
  serviceTechnology: type.toUpperCase(),
  networkAccessTechnology: network,
  ...(speed && { maxSpeed: { dlDataRate: speed } }),
});
const availability: ServiceAvailability = {
  offers: [
    { priority: 2, services: [service('tv', 'HFC', 100)] },
    { priority: '1', services: [service('landline', 'HFC'), service('broadband', 'FTTH', 600)] },
    { priority: 1, services: [service('tv', 'GPON'), service('mobile')] },
  ],
};

describe('the network facts for the catalogue', () => {
  it.each([
    [
      'home plans',
      { lowestOnly: true },
      {
        networkTechnology: 'GPON',
        maxTheoricalSpeed: 600,
        broadbandConnection: 'VOIC_LANDLINE;INT_BROADBAND;TV_TV;MOBILE',
      },
    ],
    [
      'bundles',
      { lowestOnly: true, stopsEarly: true },
      {
        networkTechnology: 'FTTH',
        maxTheoricalSpeed: 600,
        broadbandConnection: 'VOIC_LANDLINE;INT_BROADBAND',
      },
    ],
    [
      'equipment',
      { stopsEarly: true },
      { networkTechnology: 'HFC', maxTheoricalSpeed: 100, broadbandConnection: 'TV_TV' },
    ],
  ])('are read for %s', (_, reading, facts) => {
    expect(networkFacts(availability, reading)).toEqual(facts);
  });

  it('are empty for an address without offers, and fail without a list of offers', () => {
    expect(networkFacts({ offers: [] }, { lowestOnly: true })).toEqual({ broadbandConnection: '' });
    expect(() => networkFacts({} as ServiceAvailability, {})).toThrow();
  });
});

const product = {
  productID: 1,
  identifier: '12345678',
  phonesList: [{ identifier: '944111222', productPS: '31', subProducts: [{ planRank: '5' }] }],
  subProducts: [
    { productType: 'broadband', svaRepeaters: [{}, {}] },
    { productType: 'cableTv', svaDecos: [{}], svaChannels: [{ idBillingOffer: '63' }] },
  ],
} as unknown as SelectedProduct;
const results: PreSaleResults = {
  responseServiceAvailability: availability,
  scoreInfo: { scoring: { score: '9', limiteCredito: '6' } },
  customerInformation: { SearchCustomerResponseData: {} },
};
const question = { product, results, customer: { documentType: 'DNI', documentNumber: '1' } };

it('asks for a bundle with its lines, and for a home without any', () => {
  expect(bundleQuery(question)).toMatchObject({
    originProductType: 'JX',
    product: {
      fija: { identifierNumber: '12345678' },
      mobiles: [{ identifierNumber: '944111222', planRank: '5', planIdBO: '31' }],
    },
    scoring: { creditScore: '9', creditLimit: '6' },
    searchCustomer: { customerTypeTitle: 'Residencial', customerSubTypeTitle: 'Nuevo' },
  });
  expect(Object.keys(homeQuery(question).product as object)).toEqual(['fija']);
});

it.each([
  ['EQUIPMENT', { channelParams: null, countSvaDeco: 1, countSvaRepeater: 2 }],
  ['ADDITIONAL', { channelParams: [{ billingOfferId: '63' }], countSvaDeco: null }],
] as const)(
  'names the equipment or channels of the home when it asks for "%s"',
  (catalogType, fija) => {
    expect(equipmentQuery(question, catalogType)).toMatchObject({
      catalogType,
      product: { fija },
      serviceAvailability: { networkTechnology: 'HFC', maxTheoricalSpeed: '100' },
    });
  },
);
