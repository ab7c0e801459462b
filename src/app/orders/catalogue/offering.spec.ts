import { CatalogueOffer } from './catalogue-offer';
import { giveOfferings, offeringsOf } from './offering';

it.each([
  ['a text', { offeringsApiResponse: '[{"id":1}]' }],
  ['a list', { offeringsApiResponse: [{ id: 1 }] }],
])('finds the offerings in %s', (_, reply) => {
  expect(offeringsOf(reply)).toEqual([{ id: 1 }]);
});

it('finds no offerings in a text that cannot be read', () => {
  expect(offeringsOf({ offeringsApiResponse: '<' })).toEqual([]);
});

describe('an offer gets the offering that matches', () => {
  const price = (id: string) => ({ id: '0', productOfferingPrice: [{ id }] });
  const service = (id: string) => ({ id: '0', productSpecification: [{ id }] });
  it.each([
    ['a home plan', 'HOGAR', 'MIGRATION', { id: '7', name: 'Vazu' }, true],
    ['a home plan by another name', 'HOGAR', 'MIGRATION', { id: '7', name: 'Dúo' }, false],
    ['the plan of a line', 'MOVIL', 'MIGRATION', price('7'), true],
    ['an add-on', 'HOGAR', 'ADDITIONAL', service('7'), true],
    ['an add-on of a line', 'MOVIL', 'SVIDEOSTREAMING', service('7'), true],
    ['an add-on with another id', 'HOGAR', 'ADDITIONAL', service('8'), false],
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
});
