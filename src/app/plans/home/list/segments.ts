import { SelectedProduct } from '../../../core/products/product-records';
import { ProductTypes } from '../../../core/products/product-types';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { PlanValues } from './current-plan';
import { offersOfFilter } from './offer-capl-hogar.pipe';

const NAMES = ['Migra a fibra', 'Completa TV', 'Trio', 'Duo', 'Internet', 'TV'] as const;
export type Segment = (typeof NAMES)[number];

type Product = Pick<SelectedProduct, 'productID'>;

const { INTERNET_KETU, INTERNET_ROUTER } = ProductTypes;
const INTERNET_ONLY: readonly number[] = [INTERNET_KETU, INTERNET_ROUTER];

/** Tells which offers belong to a segment. One offer can belong to several. */
const FITS: Readonly<Record<Segment, (offer: CatalogueOffer, product: Product) => boolean>> = {
  'Migra a fibra': ({ origin, offerMoreDetail }) =>
    origin !== 'db' && offerMoreDetail?.internetTechnology === 'FTTH',
  'Completa TV': ({ origin, components }, { productID }) =>
    origin !== 'db' &&
    components.includes('cableTv') &&
    // a home that has only internet must keep it
    (!INTERNET_ONLY.includes(productID) || components.includes('broadband')),
  Trio: ({ components }) =>
    ['landline', 'broadband', 'cableTv'].every((kind) => components.includes(kind)),
  // the lines of a bundle do not count: its home has two services, too
  Duo: ({ components }) =>
    components.length === 2 || components.filter((kind) => kind !== 'mobile').length === 2,
  Internet: ({ components }) => components.length === 1 && components[0] === 'broadband',
  TV: ({ components }) => components.length === 1 && components[0] === 'cableTv',
};

export const offersIn = (
  segment: Segment,
  offers: readonly CatalogueOffer[],
  product: Product,
): CatalogueOffer[] => offers.filter((offer) => FITS[segment](offer, product));

/**
 * Segments that a customer can choose from. The first two need offers, and a home without fibre or television; the
 * others always show. The list is empty when no offer belongs to any.
 */
export function segmentsFor(
  offers: readonly CatalogueOffer[],
  product: Product,
  { broadBand, tv }: Pick<PlanValues, 'broadBand' | 'tv'>,
): Segment[] {
  const has = (segment: Segment) => offersIn(segment, offers, product).length > 0;
  if (!NAMES.some(has)) return [];
  return NAMES.filter((name) => {
    if (name === 'Migra a fibra') return !broadBand.isFiber && has(name);
    return name !== 'Completa TV' || (!tv && has(name));
  });
}

const speed = ({ moreDetails }: CatalogueOffer) => Number(moreDetails?.internetDownloadSpeed) || 0;

/** Offers of a segment in their order on the page. Of two offers with the same price, the faster one comes first. */
export function shownOffers(
  segment: Segment,
  offers: readonly CatalogueOffer[],
  product: Product,
): CatalogueOffer[] {
  const found = offersIn(segment, offers, product);
  const sorted =
    segment === 'Internet' ? found : found.toSorted((one, other) => speed(other) - speed(one));
  return offersOfFilter(sorted, { name: segment });
}

/** Key of an offer in `PlanDictionary`, by its services: mobile, internet, television, landline. */
export function keyOfferMap({ offerMoreDetail }: CatalogueOffer): string {
  const { offerMobileData, offerInternetTechnology, offerCableChannels, offerFixedLine } =
    offerMoreDetail ?? {};
  return [offerMobileData, offerInternetTechnology, offerCableChannels, offerFixedLine]
    .map((detail) => (detail ? '1' : '0'))
    .join('');
}

/** Key of a home plan in `PlanDictionary`, by its components alone. */
export const keyOfComponents = (components: readonly string[]) =>
  `0${['broadband', 'cableTv', 'landline'].map((kind) => Number(components.includes(kind))).join('')}`;

/** Joins the engine's offers for this home with the offers that only the app's database has. */
export function mergeOffers(
  engine: readonly CatalogueOffer[],
  database: readonly CatalogueOffer[],
): CatalogueOffer[] {
  const name = ({ additionalData }: CatalogueOffer) =>
    additionalData?.find(({ key }) => key === 'appDatabaseMatchName')?.value;
  const isSame = (one: CatalogueOffer, other: CatalogueOffer) =>
    one.hasInternet
      ? one.offeringId === other.offeringId && speed(one) === speed(other)
      : !!name(one) && name(one) === name(other);
  return [...engine, ...database.filter((offer) => !engine.some((other) => isSame(offer, other)))];
}
