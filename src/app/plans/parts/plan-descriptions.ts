import { ProductTypes } from '../../core/products/product-types';

export interface PlanDescription {
  productId: number;
  description: string;
}

const { TRIO, DUO_TV_INTERNET, DUO_INTERNET_FIJO, DUO_TV_FIJO, FIJO, TV, TRIO_JX } = ProductTypes;
const internetAndBundle: readonly PlanDescription[] = [
  { productId: ProductTypes.INTERNET_KETU, description: 'Internet' },
  { productId: ProductTypes.INTERNET_ROUTER, description: 'Internet' },
  { productId: ProductTypes.JX, description: 'Zelkoran Total' },
];

/** Names for the current plan of a home, in the plan change and the store. */
export const HomeProductDescriptions: readonly PlanDescription[] = [
  { productId: TRIO, description: 'Vazu Zelkoran' },
  { productId: DUO_TV_INTERNET, description: 'Ziz Idadavad + TV' },
  { productId: DUO_INTERNET_FIJO, description: 'Ziz Idadavad' },
  { productId: DUO_TV_FIJO, description: 'Dúo TV + Fijo' },
  { productId: FIJO, description: 'Zelkoran Fijo' },
  { productId: TV, description: 'Zelkoran TV' },
  { productId: TRIO_JX, description: 'JX Trio' },
  ...internetAndBundle,
];

export const ProductShortDescriptions: readonly PlanDescription[] = [
  { productId: TRIO, description: 'Vazu Zelkoran' },
  { productId: DUO_TV_INTERNET, description: 'Dúo Zelkoran' },
  { productId: DUO_INTERNET_FIJO, description: 'Dúo Zelkoran' },
  { productId: DUO_TV_FIJO, description: 'Dúo Zelkoran' },
  { productId: FIJO, description: 'Mono Zelkoran' },
  { productId: TV, description: 'Mono Zelkoran' },
  { productId: TRIO_JX, description: 'Vazu Zelkoran' },
  ...internetAndBundle,
  { productId: ProductTypes.POSTPAGO, description: 'Postpago' },
];

/** Name of a home's current plan in the plan change; empty for an unknown kind of product. */
export const getShortName = (productID: number | undefined): string =>
  HomeProductDescriptions.find(({ productId }) => productId === productID)?.description ?? '';
