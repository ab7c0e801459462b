import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { CatalogueOffer, DatabaseOffer } from '../../orders/catalogue/catalogue-offer';

/** Keys of the dimensions: in events, and in the tag manager. */
const KEYS = {
  tipo_migracion: 'dimension4',
  componente_velocidad: 'dimension10',
  componente_tv: 'dimension11',
  componente_baf: 'dimension12',
  componente_fibra: 'dimension13',
  componente_fija: 'dimension14',
  tecnologia_origen: 'dimension15',
} as const;

type Comparison = Partial<Record<keyof typeof KEYS, string>>;
export type MigrationDimensions = Readonly<Record<string, string>>;

type Product = Pick<
  SelectedProduct,
  'productID' | 'subProducts' | 'internetTechnology' | 'internetSpeed' | 'totalPriceWithTax'
>;

const isFibre = (technology: string | undefined) => technology === 'FTTH';

/** Dimensions that say what a home would gain and lose with an offer. */
export function getMigrationDimensions(
  product: Product,
  offer: CatalogueOffer | DatabaseOffer,
  isOfDatabase = false,
  isForEvent = false,
): MigrationDimensions {
  if (isMobileProduct(product)) return {};
  const facts = isOfDatabase
    ? databaseFacts(offer as DatabaseOffer)
    : catalogueFacts(offer, isBundleProduct(product));
  const service = (kind: string) => {
    const has = !!product.subProducts?.some(({ productType }) => productType === kind);
    if (offer.components.includes(kind)) return has ? 'Mantiene' : 'Completa';
    return has ? 'Quito' : '';
  };
  const internet = service('broadband');
  const comparison: Comparison = {
    tipo_migracion: facts.change ?? compare(facts.price, product.totalPriceWithTax, CHANGES),
    componente_velocidad:
      internet === 'Completa' || internet === 'Mantiene'
        ? compare(facts.speed, product.internetSpeed, SPEEDS)
        : '',
    componente_tv: service('cableTv'),
    componente_baf: internet,
    componente_fibra: fibre(
      internet,
      isFibre(product.internetTechnology),
      isFibre(facts.technology),
    ),
    componente_fija: service('landline'),
    tecnologia_origen:
      internet === 'Mantiene' || internet === 'Quito' ? product.internetTechnology : '',
  };
  return Object.fromEntries(
    Object.entries(comparison)
      .filter(([, text]) => text)
      .map(([key, text]) => [isForEvent ? key : KEYS[key as keyof Comparison], text]),
  );
}

interface OfferFacts {
  speed?: string | number;
  technology?: string;
  price?: string | number;
  /** Kind of change; left out when it follows from the prices. */
  change?: string;
}

function catalogueFacts(offer: CatalogueOffer, isBundle: boolean): OfferFacts {
  const { moreDetails, offerProductJxPrice, productPriceWithTax, offerType } = offer;
  return {
    speed: moreDetails?.internetDownloadSpeed,
    technology: moreDetails?.internetTechnology,
    price: isBundle ? offerProductJxPrice : productPriceWithTax,
    change: offerType === 'UP' ? 'Upsell' : 'Downsell',
  };
}

function databaseFacts({ name, aditionalData }: DatabaseOffer): OfferFacts {
  const value = (key: string) => aditionalData?.find((entry) => entry.key === key)?.value;
  return {
    speed: value('downLoadSpeed'),
    technology: value('internetTechnology'),
    price: name.split('S/').at(1),
  };
}

type Words = readonly [higher: string, lower: string, equal: string];
const CHANGES: Words = ['Upsell', 'Downsell', 'Repo'];
const SPEEDS: Words = ['Aumenta', 'Baja', 'Mantiene'];

/** Word for the difference between two values. They count as equal when one of them is not a number. */
function compare(then: unknown, now: unknown, [higher, lower, equal]: Words): string {
  const difference = Number.parseFloat(String(then)) - Number.parseFloat(String(now));
  return difference > 0 ? higher : difference < 0 ? lower : equal;
}

function fibre(internet: string, now: boolean, then: boolean): string {
  if (internet === 'Completa') return then ? 'Alta Fibra' : 'No alta fibra';
  if (internet !== 'Mantiene') return '';
  if (now) return then ? 'Se mantiene en fibra' : 'Pierde fibra';
  return then ? 'Migra a fibra' : 'No son fibra';
}
