import { MobileOffer } from '../mobile-offer';

/** Settings that say which larger plans come first. The operator can change them without a new version. */
export interface UpsellOrder {
  /** "D" when places count from the cheapest larger plan, else from the dearest. */
  order?: string;
  /** Steps from the line's plan to place 1. */
  jump?: number | string;
  /** Places of the recommended plans: "1-2". */
  position?: string;
  /** Places of the plans that lead the list, from the cheapest. */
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

/** Picks plans by their configured places. A plan that two neighbouring places name shows once. */
function pick(
  offers: readonly MobileOffer[],
  places: string | undefined,
  indexOf: (place: number) => number,
): MobileOffer[] {
  const indexes = (places ?? '').split('-').filter(Boolean).map(Number).map(indexOf);
  return indexes.flatMap((index, i) => (index === indexes[i - 1] ? [] : (offers[index] ?? [])));
}

/** Lists the picked plans, then the others. Leaves out plans that cost the same as a picked one. */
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

/** Lists the plans that cost more than the line's own, or as much. */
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
