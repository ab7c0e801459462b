import { ProductTypes } from '../../core/products/product-types';

const MOBILE = 'Móvil - Mobile';
const TECH_LABELS: Readonly<Record<number, string>> = {
  [ProductTypes.POSTPAGO]: MOBILE,
  [ProductTypes.PREPAGO]: MOBILE,
  [ProductTypes.RODIVED]: MOBILE,
  [ProductTypes.POSTPAGO_JX]: MOBILE,
  [ProductTypes.DUO_TV_FIJO]: 'Fija - Duo TV+FIJO',
  [ProductTypes.DUO_TV_INTERNET]: 'Fija - Duo TV+Internet',
  [ProductTypes.DUO_INTERNET_FIJO]: 'Fija - Duo Internet+FIJO',
  [ProductTypes.TRIO]: 'Fija - Trio',
  [ProductTypes.FIJO]: 'Fija - mono fijo',
  [ProductTypes.TV]: 'Fija - mono tv',
  [ProductTypes.INTERNET_KETU]: 'Fija - mono internet',
  [ProductTypes.INTERNET_ROUTER]: 'Fija - mono internet',
  [ProductTypes.JX]: 'Fija - JX',
};

/** Name of the product's family in the back office's records. */
export const getProductTechLabel = (kind: number): string | undefined => TECH_LABELS[kind];
