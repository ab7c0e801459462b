import { ProductTypes } from '../../core/products/product-types';

/** Names of plans, by the kind of product. */
type Names = Readonly<Record<number, string | undefined>>;

const { TRIO, DUO_TV_INTERNET, DUO_INTERNET_FIJO, DUO_TV_FIJO, FIJO, TV, TRIO_JX } = ProductTypes;
const internetAndBundle: Names = {
  [ProductTypes.INTERNET_KETU]: 'Internet',
  [ProductTypes.INTERNET_ROUTER]: 'Internet',
  [ProductTypes.JX]: 'Zelkoran Total',
};

/** Names for the current plan of a home, in the plan change and the store. */
export const HomeProductDescriptions: Names = {
  [TRIO]: 'Vazu Zelkoran',
  [DUO_TV_INTERNET]: 'Ziz Idadavad + TV',
  [DUO_INTERNET_FIJO]: 'Ziz Idadavad',
  [DUO_TV_FIJO]: 'Dúo TV + Fijo',
  [FIJO]: 'Zelkoran Fijo',
  [TV]: 'Zelkoran TV',
  [TRIO_JX]: 'JX Trio',
  ...internetAndBundle,
};

export const ProductShortDescriptions: Names = {
  [TRIO]: 'Vazu Zelkoran',
  [DUO_TV_INTERNET]: 'Dúo Zelkoran',
  [DUO_INTERNET_FIJO]: 'Dúo Zelkoran',
  [DUO_TV_FIJO]: 'Dúo Zelkoran',
  [FIJO]: 'Mono Zelkoran',
  [TV]: 'Mono Zelkoran',
  [TRIO_JX]: 'Vazu Zelkoran',
  ...internetAndBundle,
  [ProductTypes.POSTPAGO]: 'Postpago',
};

/** Name of a home's current plan in the plan change; empty for an unknown kind of product. */
export const getShortName = (productID: number | undefined): string =>
  HomeProductDescriptions[productID ?? 0] ?? '';
