import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { ChosenMobileOffer, MobileOffer } from './mobile-offer';
import { contingentRequest, mobilePlanEvent, planChangeMail } from './order/mobile-order';
import { MobileOrder } from './order/mobile-order.service';
import {
  getOfferByDownsell,
  getOfferByUpsell,
  getOfferUpSellMoment1,
  UpsellOrder,
} from './offers/pick-offers';
import { shapeOffers } from './offers/shape-offers';
import { waitingTime } from './offers/start-date';

/** Makes plans of "55.9 49.9 =39.9 29.9 p0": dearer, the line's own, cheaper, prepaid. */
const offers = (list: string) =>
  list.split(' ').map((text) => {
    const price = Number(text.replace(/[=p]/, ''));
    const typePlan = text.startsWith('=') ? 'REPO' : price > 39.9 ? 'UP' : 'DOWN';
    return { productPriceWithTax: price, typePlan, isPrepaid: text.startsWith('p') } as MobileOffer;
  });
const prices = (list: readonly MobileOffer[]) =>
  list.map(({ productPriceWithTax }) => productPriceWithTax).join(' ');

it.each<[string, UpsellOrder, string]>([
  ['55.9 49.9 =39.9', { order: 'D', jump: 1, position: '1-2-3' }, '49.9 55.9'],
  ['74.9 55.9 49.9', { order: 'D', jump: 2, position: '1' }, '55.9'],
  ['55.9 49.9', { order: 'A', jump: 1, position: '1' }, '55.9'],
  ['=39.9 29.9', { order: 'D', position: '1-2' }, ''],
])('of the plans %s the order %j recommends "%s"', (list, order, expected) => {
  expect(prices(getOfferUpSellMoment1(offers(list), order))).toBe(expected);
});

it.each([
  ['99.9 74.9 55.9 49.9 =39.9 29.9 p0', '49.9 55.9 99.9 74.9 39.9', true],
  ['49.9 49.9 49.9 =39.9', '49.9 49.9 39.9', true],
  ['=39.9 29.9', '39.9', false],
])('of the plans %s the larger ones are listed as %s', (list, expected, isRecommended) => {
  const listed = getOfferByUpsell(offers(list), { jump: 1, M2: '1-2' });
  expect(prices(listed)).toBe(expected);
  expect(listed[0].isRecommended).toBe(isRecommended);
});

it.each([
  ['49.9 =39.9 35.9 29.9 p0', '35.9 29.9 49.9 39.9 0'],
  ['49.9 35.9 29.9', '35.9 29.9 49.9'],
  ['55.9 49.9', '49.9 55.9'],
  ['=39.9 p0', '39.9 0'],
])('of the plans %s the smaller ones come first: %s', (list, expected) => {
  expect(prices(getOfferByDownsell(offers(list), { jump: 1, position: '1-2' }))).toBe(expected);
});

it('compares each plan with the one of the line, also where the catalogue has gaps', () => {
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

describe('a line has to wait for another plan', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 31, 15) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2025-12-31', ''],
    ['2026-01-01', 'un día'],
    ['2026-01-01T00:00:00Z', 'un día'],
    ['2026-01-05', '5 días'],
    ['2026-02-10', 'un mes'],
    ['2026-03-30', '3 meses'],
    ['ayer', ''],
    [undefined, ''],
  ])('that has its plan since %s: "%s"', (startDate, expected) => {
    expect(waitingTime(startDate, 3)).toBe(expected);
  });
});

describe('what is ordered', () => {
  const line = {
    productID: 9,
    identifier: '987654321',
    values: { id: '31', productOfferingId: '700', cycleBilling: 5, name: 'Plan 39.90' },
  } as SelectedProduct;
  const order = (offer: Partial<ChosenMobileOffer>): MobileOrder => ({
    customer: { documentType: 'CE', firstName: 'Ana' } as CustomerModel,
    line,
    offer: {
      simpleName: 'Plan',
      productPriceWithTax: 49.9,
      offering: { id: '701' },
      ...offer,
    } as ChosenMobileOffer,
    typeOffer: 'elegible',
    email: 'ana@example.com',
    reason: { id: '45', text: 'Económico' },
  });
  const record = { salesID: 'S1', responsePI: [{ id: 31 }, { id: 32 }] };
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-04-01T02:05:00Z') }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [{ typePlan: 'UP' }, '', 0, undefined],
    [{ typePlan: 'DOWN' }, 'BAJA', 2, undefined],
    [{ typePlan: 'DOWN', forRetention: true }, 'BAJA', 2, '45'],
  ])('for %j tells the sale "%s", %i contacts and the reason %s', (offer, note, contacts, code) => {
    const event = mobilePlanEvent(order(offer), record);
    const [{ additionalData, product }] = event.commercialOperation;
    expect(product?.id).toBe(31);
    const value = (key: string) => additionalData.find((pair) => pair.key === key)?.value;
    expect(value('Observaciones de suspension')).toBe(note);
    expect(event.prospectContact).toHaveLength(contacts);
    expect(value('reasonCodeRetencion')).toBe(code);
    expect(value('reasonTextRetencion')).toBe(code && 'Económico');
    expect(value('IS_EXTERNAL_FINANCING')).toBe('false');
  });

  it('is never sent with a gap', () => {
    const up = order({ typePlan: 'UP' });
    expect(() => mobilePlanEvent(order({ offering: undefined }), record)).toThrow();
    expect(() => mobilePlanEvent(up, { ...record, responsePI: [] })).toThrow();
  });

  it.each([
    [{ typePlan: 'UP', bono: true }, false, '426065', 7],
    [{ typePlan: 'DOWN' }, false, '426066', 6],
    [{ typePlan: 'DOWN', forRetention: true }, false, '426067', 2],
    [{ typePlan: 'DOWN' }, true, '426067', 2],
  ])('for %j (by hand: %s) is confirmed by mail %s', (offer, isByHand, template, count) => {
    const mail = planChangeMail(order(offer), 'S1', isByHand);
    expect(mail.template).toBe(template);
    expect(mail.characterist).toHaveLength(count);
    if (count > 2) {
      expect(mail.characterist[2].value).toContain('S/49.90');
      expect(mail.characterist[3].value).toBe('987 654 321');
      expect(mail.characterist[4].value).toBe('31/03/26 09:05 PM'); // in Lima
    }
  });

  it('names the true grade of the restricted plan', () => {
    const offer = { typePlan: 'REPO', gradeType: 'UP' } as MobileOffer;
    const request = contingentRequest(order({}).customer, line, offer, 'ana@example.com');
    expect(request.productOffering.gradeType).toBe('REPO');
  });
});
