import { MobileOffer } from '../mobile-offer';

/** Settings for which of the larger plans stand first; the operator changes them without a new version. */
export interface UpsellOrder {
  /** "D" when the dearest of the recommended plans comes first. */
  order?: string;
  /** Steps from the line's plan to the first one. */
  jump?: number | string;
  /** Places of the recommended plans: "1-2". */
  position?: string;
  /** Places of the plans that lead the list. */
  M2?: string;
}

export interface DownsellOrder {
  jump?: number | string;
  position?: string;
}

const dearestFirst = (one: MobileOffer, other: MobileOffer) =>
  other.productPriceWithTax - one.productPriceWithTax;
const ofGrade = (offers: readonly MobileOffer[], ...grades: string[]) =>
  offers.filter(({ typePlan }) => grades.includes(typePlan));
const beyondFirst = (jump: number | string | undefined) => (Number(jump) || 1) - 1;

/** Picks plans by their configured places; one that two neighbouring places name shows once. */
function pick(
  offers: readonly MobileOffer[],
  places: string | undefined,
  indexOf: (place: number) => number,
): MobileOffer[] {
  const indexes = (places ?? '').split('-').filter(Boolean).map(Number).map(indexOf);
  return indexes.flatMap((index, i) => (index === indexes[i - 1] ? [] : (offers[index] ?? [])));
}

/** Lists the picked plans, then the rest without what costs the same as one of them. */
function listed(picked: readonly MobileOffer[], all: readonly MobileOffer[]): MobileOffer[] {
  const prices = picked.map(({ productPriceWithTax }) => productPriceWithTax);
  return [
    ...picked,
    ...all.filter(({ productPriceWithTax }) => !prices.includes(productPriceWithTax)),
  ];
}

/** Picks the few larger plans that show before any list. */
export function getOfferUpSellMoment1(
  offers: readonly MobileOffer[],
  { order, jump, position }: UpsellOrder,
): MobileOffer[] {
  const larger = ofGrade(offers, 'UP').sort(dearestFirst);
  if (order !== 'D') larger.reverse();
  return pick(larger, position, (place) => Math.max(larger.length - place - beyondFirst(jump), 0));
}

/** Lists the larger plans, and those that cost the same. */
export function getOfferByUpsell(
  offers: readonly MobileOffer[],
  { jump, M2 }: UpsellOrder,
): MobileOffer[] {
  const candidates = ofGrade(offers, 'UP', 'REPO').sort(dearestFirst);
  const larger = ofGrade(candidates, 'UP').length;
  const picked = pick(candidates, M2, (place) => Math.max(larger - place - beyondFirst(jump), 0));
  const [first, ...rest] = listed(picked, candidates);
  return first ? [{ ...first, isRecommended: first.typePlan === 'UP' }, ...rest] : [];
}

/** Lists all plans; the first ones are a little smaller than the line's own. */
export function getOfferByDownsell(
  offers: readonly MobileOffer[],
  { jump, position }: DownsellOrder,
): MobileOffer[] {
  const all = [...offers].sort(dearestFirst);
  const last = all.filter(({ isPrepaid }) => !isPrepaid).length - 1;
  const start = ofGrade(all, 'UP').length - (ofGrade(all, 'REPO').length ? 0 : 1);
  const picked = pick(all, position, (place) =>
    Math.min(start + place + beyondFirst(jump), last),
  ).filter(({ isPrepaid }) => !isPrepaid);
  return listed(picked, all);
}
