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

/** A package on its way from the catalogue to the order. */
export interface PickedPackage extends PackageCatalogItem {
  /** Whose catalogue it stood in: that line gets it. */
  line: string;
  /** The product whose line it is. */
  product: SelectedProduct;
}

const { JX, POSTPAGO } = ProductTypes;

/** Lines that see data packages only, and read that they pay on the bill. */
export const buysOnBill = (product: { productID: number } | null) =>
  product?.productID === POSTPAGO || product?.productID === JX;

const TYPES = '/intranet/summary/package';

/** Where the phone's back leads when no page lies below. */
export const beforeCatalogue = (product: SelectedProduct | null): string =>
  buysOnBill(product) ? '/intranet/summary' : TYPES;

/** Where a purchase begins. */
export const firstPage = (product: SelectedProduct | null): string =>
  buysOnBill(product) ? `${TYPES}/detail` : TYPES;

/** The error page of an order that nobody has answered: it may have been bought. */
export const UNANSWERED = '6';
