import { splitAreaCode } from '../core/products/fixed-line';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, OriginSystems, ProductTypes } from '../core/products/product-types';
import { getProductNamePrefix } from './request-labels';
import { Scope } from './request-records.service';

const { TRIO, DUO_INTERNET_FIJO, DUO_TV_INTERNET, INTERNET_ROUTER, INTERNET_KETU } = ProductTypes;
const isOneOf = (kinds: readonly number[], { productID }: SelectedProduct) =>
  kinds.includes(productID);
const isInternet = (product: SelectedProduct) => isOneOf([INTERNET_ROUTER, INTERNET_KETU], product);

/** "(1) 4567890" */
const numberOf = (product: SelectedProduct) =>
  [splitAreaCode(product, false), splitAreaCode(product)].filter(Boolean).join(' ');

/** A service that is to rest, as the form and its summary call it. */
export function suspendedService(product: SelectedProduct, isSummary = false): string {
  if (isBundleProduct(product)) return isSummary ? 'Zelkoran total' : 'Zelkoran Total';
  if (isInternet(product)) return isSummary ? `Mono ${numberOf(product)}` : 'Internet';
  if (isOneOf([TRIO], product)) return `Vazu ${numberOf(product)}`;
  return isOneOf([DUO_INTERNET_FIJO, DUO_TV_INTERNET], product) ? `Dúo ${numberOf(product)}` : '';
}

export function cancelledService(
  product: SelectedProduct,
  scope: Scope,
  isSummary = false,
): string {
  if (scope === 'partial' || isInternet(product)) return 'Internet';
  const isNumberless = isBundleProduct(product) && product.originSystem === OriginSystems.QOST;
  if (isNumberless && !isSummary) return 'Zelkoran Total';
  return getProductNamePrefix(product.productID) + numberOf(product);
}
