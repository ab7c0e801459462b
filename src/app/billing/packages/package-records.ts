import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** A package as the catalogue has it. */
export interface PackageCatalogItem {
  /** Offer code of the package. */
  paqueteId: string;
  name: string;
  /** Time for which it lasts, in words. */
  periodDuration: string;
  /** Price in soles. */
  amount: number | string;
  billingMethod: string;
  category?: { categoryId: string }[];
}

/** A package on its way from the catalogue to the order. */
export interface PickedPackage extends PackageCatalogItem {
  /** Line that gets the package, and for which its catalogue was loaded. */
  line: string;
  /** Product to which the line belongs. */
  product: SelectedProduct;
}

const { JX, POSTPAGO } = ProductTypes;

/** True for products whose catalogue shows one category, without tabs for the others. */
export const seesOneCategory = (product: { productID: number } | null) =>
  product?.productID === POSTPAGO || product?.productID === JX;

const TYPES = '/intranet/summary/package';

/** Page that back opens when there is no page below. */
export const beforeCatalogue = (product: SelectedProduct | null): string =>
  seesOneCategory(product) ? '/intranet/summary' : TYPES;

/** Line whose balances are loaded. Each line of a bundle has its own. */
export const balancesLine = (product: SelectedProduct, line: string) =>
  product.phonesList?.find(({ identifier }) => identifier === line) ?? product;

/** Page on which a purchase begins. */
export const firstPage = (product: SelectedProduct | null): string =>
  seesOneCategory(product) ? `${TYPES}/detail` : TYPES;

/** Number of the error page for an order without an answer: the package may have been bought. */
export const UNANSWERED = '6';
