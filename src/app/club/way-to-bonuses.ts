import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, isPrepaidProduct } from '../core/products/product-types';

const BONUSES = '/intranet/summary/benefits';

/** How the bonuses of one line of the bundle are billed: its name tells, there as here. */
export function bundledBilling(productName: string): 'postpaid' | 'hogar' | 'prepaid' {
  if (productName.includes('Postpago')) return 'postpaid';
  return ['Trio', 'Internet'].some((word) => productName.includes(word)) ? 'hogar' : 'prepaid';
}

/** Where the bonuses of one line of the bundle are. */
export const bonusPage = (productName: string) =>
  BONUSES + (bundledBilling(productName) === 'prepaid' ? '/prepago' : '');

/** The way to the bonuses of a product; none for one without a number. */
export function wayToBonuses(
  product: Pick<SelectedProduct, 'productID' | 'identifier'>,
): string | null {
  if (!isBundleProduct(product) && !product.identifier) return null;
  return isPrepaidProduct(product) ? `${BONUSES}/prepago` : '/intranet/benefits';
}
