import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** A package as the catalogue has it. */
export interface PackageCatalogItem {
  /** Its offer code. */
  paqueteId: string;
  name: string;
  /** How long it lasts, in words. */
  periodDuration: string;
  /** Soles. */
  amount: number | string;
  billingMethod: string;
  category?: { categoryId: string }[];
}

const { JX, POSTPAGO } = ProductTypes;

/** Lines that see data packages only, and read that they pay on the bill. */
export const buysOnBill = (product: { productID: number } | null) =>
  product?.productID === POSTPAGO || product?.productID === JX;

/** The line that a package is for: of a bundle its first mobile line. */
export const lineToBuyFor = (product: SelectedProduct | null): string =>
  (product?.productID === JX ? product.phonesList?.[0]?.identifier : product?.identifier) ?? '';

/** Where the phone's back leads when no page lies below. */
export const beforeCatalogue = (product: SelectedProduct | null): string =>
  buysOnBill(product) ? '/intranet/summary' : '/intranet/summary/package';
