import { SelectedProduct } from '../../core/products/product-records';
import { PreSaleResults } from '../pre-sale/pre-sale-results';
import { CatalogueOffer } from './catalogue-offer';
import { bundleQuery, equipmentQuery, homeQuery } from './catalogue-query';
import { networkFacts } from './network-facts';
import { giveOfferings, offeringsOf } from './offering';
import { ServiceAvailability } from './service-availability';
import { shapePlan } from './shape-offer';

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

describe('what the catalogue is told of the network', () => {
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
  ])('for %s', (_, reading, facts) => {
    expect(networkFacts(availability, reading)).toEqual(facts);
  });

  it('is nothing where nothing can be had, and a failure without an answer', () => {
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

it('asks for a bundle with its lines, for a home without', () => {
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
] as const)('tells what is there when it asks for "%s"', (catalogType, fija) => {
  expect(equipmentQuery(question, catalogType)).toMatchObject({
    catalogType,
    product: { fija },
    serviceAvailability: { networkTechnology: 'HFC', maxTheoricalSpeed: '100' },
  });
});

it('writes the details of a plan into the plan itself', () => {
  const offer: CatalogueOffer = {
    components: ['broadband', 'cableTv'],
    moreDetails: {
      internetDownloadSpeed: '300',
      decoEquipmentQuantity: [
        { name: 'SD', value: 1 },
        { name: 'HD', value: 2 },
      ],
    },
  };
  const shaped = shapePlan(offer);
  expect(shaped).toBe(offer);
  expect(shaped.offerMoreDetail).toBe(offer.moreDetails);
  expect(offer.moreDetails).toMatchObject({
    offerFixedInternet: '300',
    offerCableChannels: 'Estándar',
    offerFixedDecoEquipment: 1,
  });
});

it.each([
  ['a text', { offeringsApiResponse: '[{"id":1}]' }],
  ['a list', { offeringsApiResponse: [{ id: 1 }] }],
])('finds the offerings in %s', (_, reply) => {
  expect(offeringsOf(reply)).toEqual([{ id: 1 }]);
});

describe('an offer holds what stands behind it', () => {
  const price = (id: string) => ({ id: '0', productOfferingPrice: [{ id }] });
  const service = (id: string) => ({ id: '0', productSpecification: [{ id }] });
  it.each([
    ['a home plan', 'HOGAR', 'MIGRATION', { id: '7', name: 'Vazu' }, true],
    ['a home plan by another name', 'HOGAR', 'MIGRATION', { id: '7', name: 'Dúo' }, false],
    ['the plan of a line', 'MOVIL', 'MIGRATION', price('7'), true],
    ['an add-on', 'HOGAR', 'ADDITIONAL', service('7'), true],
    ['an add-on of a line', 'MOVIL', 'SVIDEOSTREAMING', service('7'), true],
    ['another one', 'HOGAR', 'ADDITIONAL', service('8'), false],
  ] as const)('%s', (_, originProductType, catalogType, offering, isFound) => {
    const offers: CatalogueOffer[] = [
      { offeringId: '7', productName: 'Vazu', components: [] },
      { components: [] },
    ];
    const reply = { offeringsApiResponse: JSON.stringify([null, offering]) };
    giveOfferings(offers, reply, { originProductType, catalogType, product: null });
    expect(offers.map((offer) => offer.offering)).toEqual([
      isFound ? offering : undefined,
      undefined,
    ]);
  });

  it('that nobody can read is missing', () => {
    expect(offeringsOf({ offeringsApiResponse: '<' })).toEqual([]);
  });
});
