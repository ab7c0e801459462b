import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, isPrepaidProduct } from '../core/products/product-types';

export const BONUSES = '/intranet/summary/benefits';

/** Kind of billing for the bonuses of a part of the bundle, told by its name. A home without internet is "prepaid". */
export function bundledBilling(productName: string): 'postpaid' | 'hogar' | 'prepaid' {
  if (productName.includes('Postpago')) return 'postpaid';
  return ['Trio', 'Internet'].some((word) => productName.includes(word)) ? 'hogar' : 'prepaid';
}

/** Page with the bonuses of a product; null for one without a number. */
export function wayToBonuses(
  product: Pick<SelectedProduct, 'productID' | 'identifier'>,
): string | null {
  if (!isBundleProduct(product) && !product.identifier) return null;
  return isPrepaidProduct(product) ? `${BONUSES}/prepago` : '/intranet/benefits';
}
