import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { shapeOffers } from './shape-offers';

it('compares each plan with that of the line, also when the catalogue lacks values', () => {
  const plan = (offeringId: string, price: number, gradeType: string, more = {}) => ({
    offeringId,
    gradeType,
    components: [],
    planName: `Plan RV S/ ${price}`,
    productPriceWithTax: price,
    ...more,
  });
  const automatic = {
    id: 1,
    productOfferingPrice: [{ id: 1, additionalData: [{ key: 'AutomaticFlow', value: 'Y' }] }],
  };
  const list: CatalogueOffer[] = [
    plan('1', 55.9, 'UP', {
      moreDetails: { cantidadInternet: '75', grupo: 'grupo 3' },
      bonos: [{ bonoDataSpeed: '5 GB', bonoDuration: 3 }],
    }),
    plan('2', 39.9, 'REPO', { moreDetails: { grupo: 'NINGUNO' } }),
    plan('3', 29.9, 'DOWN', { moreDetails: { cantidadInternet: '10' }, offering: automatic }),
    plan('4', 25.9, 'DOWN'),
    plan('5', 0, 'DOWN', {
      productName: 'Prepago libre',
      additionalData: [{ key: 'Product', value: 'prepaid' }],
      offering: automatic,
    }),
  ];
  const [up, same, down, odd, prepaid] = shapeOffers(list, { price: 39.9, gigabytes: 30 });
  expect(up).toMatchObject({
    simpleName: 'Plan',
    difAmount: 16,
    difPositiveMegas: 45,
    jumpNumber: '+1',
    bonoMovilExpiration: '3 meses',
    moreDetails: { nroGroup: 3 },
  });
  expect(same).toMatchObject({ jumpNumber: '0', moreDetails: { nroGroup: 0 } });
  expect(down).toMatchObject({ difSoles: 10, difMegas: 20, jumpNumber: '-1', forRetention: false });
  expect(odd.forRetention).toBe(true);
  expect(prepaid).toMatchObject({ isPrepaid: true, isPrepago: true, isRodived: false });
  const [unpriced, ...others] = list;
  const priced = shapeOffers([{ ...unpriced, productPriceWithTax: undefined }, ...others], {
    price: 39.9,
    gigabytes: 0,
  });
  expect(priced).toHaveLength(4);
  expect(priced[1]).toMatchObject({ difSoles: 10, difMegas: 0 });
});
