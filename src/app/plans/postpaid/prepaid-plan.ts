import { CatalogueOffer, OfferDetails } from '../../orders/catalogue/catalogue-offer';
import { hasPlanPrice } from '../../orders/catalogue/has-price';
import { SocialHours } from '../mobile/mobile-offer';
import { partOfName } from '../parts/price-name.pipe';
import { SocialApp, SocialAppIcons } from '../parts/product-type-catalog';

interface KeyValue {
  key: string;
  value: string;
}

/** A plan of the app's own database. */
export interface CatalogDbPlan {
  /** Name with its price: "Plan Ilimitado S/49.90". */
  name: string;
  /** Services, then a picture: "landline, broadband, img:…". */
  description?: string;
  correlationId?: string;
  offeringUrl?: string;
  aditionalData?: KeyValue[] | null;
  hasBono?: boolean;
  bonos?: { bonoSpeed?: string; bonoDuration?: string | number } | null;
  hasDiscount?: boolean;
  discounts?: { discountAmount?: string | number; discountDuration?: string | number } | null;
  offerMoreDetail?: OfferDetails | null;
}

/**
 * A postpaid plan for a prepaid line: an offer for this customer, or a plan of the database. The page of the request
 * reads these fields.
 */
export interface PrepaidPlanCard extends Partial<Omit<CatalogueOffer, 'moreDetails'>> {
  name: string;
  nameShow: string;
  /** Price in soles a month. */
  price: number;
  /** True when the customer may have it. */
  cardOn: boolean;
  typeFLow: 'isNoAcotada' | 'acotada';
  moreDetails?: OfferDetails;
  /** Texts as the catalogue has sent them; some plans lack both. */
  offerDescription?: string;
  amount?: string | number;
  appIcons: readonly SocialApp[] | null;
  aditionalData: readonly KeyValue[];
  internationalData: KeyValue | null;
  /** Amount that the customer tops up in a month. */
  recharge?: KeyValue | null;
  planInternet?: number;
  planInternetBD?: string;
  social?: SocialHours;
  hasBonus?: boolean;
  hasDiscount?: boolean;
  genericBenefitDescription?: string | null;
}

type Flow = PrepaidPlanCard['typeFLow'];

const entryOf = (list: readonly KeyValue[] | null | undefined, key: string) =>
  list?.find((entry) => entry.key === key) ?? null;
const apps = (count: string | number | undefined) =>
  SocialAppIcons.slice(0, Math.max(Number(count) || 0, 0));

/** First decimal number of a name, to sort by; plans without one come last. */
const orderPrice = ({ name }: CatalogDbPlan) => Number(/\d+\.\d+/.exec(name)?.[0] ?? Infinity);

/** Number after "S/", even when words follow it; NaN when there is none. */
export const priceInName = (name: string) => Number(/S\/\s*(\d+(?:\.\d+)?)/.exec(name)?.[1]);

/** Data of a plan: "30 GB". Plans of the database have them in a field, or in their name. */
export function dataOf({
  moreDetails,
  planInternetBD,
  name,
}: Pick<PrepaidPlanCard, 'moreDetails' | 'planInternetBD' | 'name'>): string {
  const gigabytes = moreDetails?.cantidadInternet ?? planInternetBD ?? partOfName(name, 'GB');
  return gigabytes ? `${String(gigabytes).replace('GB', '').trim()} GB` : '';
}

/** Finds the database plan for an offer, by the price. Where several plans have that price, the data decide. */
function twinOf(
  offer: Pick<PrepaidPlanCard, 'moreDetails' | 'name' | 'price'>,
  database: readonly PrepaidPlanCard[],
): PrepaidPlanCard | undefined {
  const plans = database.filter(({ price }) => price === offer.price);
  if (plans.length < 2) return plans[0];
  const [twin, ...others] = plans.filter((plan) => dataOf(plan) === dataOf(offer));
  return others.length ? undefined : twin; // no code is better than that of another plan
}

/** Makes the card of a database plan. It is for information only: the plan cannot be ordered here. */
function databaseCard({ name, aditionalData }: CatalogDbPlan, typeFLow: Flow): PrepaidPlanCard {
  const appCount = entryOf(aditionalData, 'cantidadApps')?.value;
  return {
    name,
    nameShow: name.includes('Ilimitado') ? 'Plan ilimitado Mi Zelkoran' : 'Plan Mi Zelkoran',
    price: priceInName(name),
    cardOn: false,
    typeFLow,
    appIcons: appCount ? apps(appCount) : null,
    aditionalData: aditionalData ?? [],
    internationalData: entryOf(aditionalData, 'internationalData'),
    planInternetBD: entryOf(aditionalData, 'cantidadInternet')?.value,
  };
}

function offerCard(
  offer: CatalogueOffer,
  typeFLow: Flow,
  database: readonly PrepaidPlanCard[],
  hours: (gigabytes: number) => SocialHours,
): PrepaidPlanCard {
  const name = offer.planName || offer.productName || '';
  const price = Number(offer.productPriceWithTax) || 0;
  const details = offer.moreDetails;
  const gigabytes = Number(details?.cantidadInternet ?? 0);
  const twin = twinOf({ name, price, moreDetails: details }, database)?.aditionalData ?? [];
  const hasBonus = !!offer.bonos?.length;
  const hasDiscount = !!offer.discounts?.length;
  return {
    ...offer,
    name,
    nameShow: name.includes('Ahorro') ? 'Plan Ahorro Mi Zelkoran' : 'Plan Mi Zelkoran',
    price,
    cardOn: true,
    typeFLow,
    appIcons: apps(details?.cantidadApps),
    aditionalData: twin,
    internationalData: entryOf(twin, 'internationalData'),
    recharge: entryOf(twin, 'averageRecharge'),
    planInternet: gigabytes,
    social: hours(gigabytes),
    hasBonus,
    hasDiscount,
    genericBenefitDescription:
      hasBonus || hasDiscount
        ? (entryOf(offer.additionalData, 'genericBenefitDescription')?.value ?? null)
        : null,
  };
}

/**
 * Lists the engine's offers, the cheapest first, then the plans of the database. For a customer with a score the two
 * dearest plans of the database are left out.
 */
export function joinPlans(
  offers: readonly CatalogueOffer[],
  database: readonly CatalogDbPlan[],
  typeFLow: Flow,
  hours: (gigabytes: number) => SocialHours,
): PrepaidPlanCard[] {
  const others = [...database]
    .sort((one, other) => orderPrice(one) - orderPrice(other) || 0)
    .map((plan) => databaseCard(plan, typeFLow));
  const cards = offers
    .filter(hasPlanPrice)
    .map((offer) => offerCard(offer, typeFLow, others, hours))
    .sort((one, other) => one.price - other.price);
  return [...cards, ...(typeFLow === 'acotada' ? others : others.slice(0, -2))];
}
