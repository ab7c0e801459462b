import { MobileOffer } from '../mobile-offer';
import {
  getOfferByDownsell,
  getOfferByUpsell,
  getOfferUpSellMoment1,
  UpsellOrder,
} from './pick-offers';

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
])('from the plans %s the settings %j recommend "%s"', (list, order, expected) => {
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
