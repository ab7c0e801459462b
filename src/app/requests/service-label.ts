import { formatFixedLineIdentifier } from '../core/products/fixed-line';
import { numberOf } from '../core/products/number-of';
import { ProductDescriptor } from '../core/products/product-descriptor';
import { spaceLines } from '../core/products/product-labels';
import { SelectedProduct } from '../core/products/product-records';
import {
  isBundleProduct,
  isMobileProduct,
  OriginSystems,
  ProductTypes,
} from '../core/products/product-types';
import { isOfOneLine, LineFormType } from './request-kinds';
import { getProductNamePrefix } from './request-labels';
import { Scope } from './request-records.service';

const { TRIO, DUO_INTERNET_FIJO, DUO_TV_INTERNET, INTERNET_ROUTER, INTERNET_KETU } = ProductTypes;
const isOneOf = (kinds: readonly number[], { productID }: SelectedProduct) =>
  kinds.includes(productID);
const isInternet = (product: SelectedProduct) => isOneOf([INTERNET_ROUTER, INTERNET_KETU], product);

/** Name of the service to suspend, in the form and in its summary. */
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

/** Names of services with internet on their confirmations. */
const FILED: Readonly<Record<number, string | undefined>> = {
  [TRIO]: 'Vazu',
  [DUO_TV_INTERNET]: 'Duo Internet TV',
  [DUO_INTERNET_FIJO]: 'Duo Internet Fijo',
  [INTERNET_KETU]: 'Internet',
  [INTERNET_ROUTER]: 'Internet',
};

/** Name of a service on a confirmation: "Vazu (1)4567890". A bundle has no number there. */
export function filedService(product: SelectedProduct, scope: Scope = 'all'): string {
  if (scope === 'partial') return 'Internet';
  if (isBundleProduct(product)) return 'Zelkoran Total';
  const { productID, identifier, department } = product;
  const name = FILED[productID];
  if (!name) return serviceInWords(product);
  return `${name} ${formatFixedLineIdentifier(department, identifier, productID)}`;
}

const { TV, FIJO, DUO_TV_FIJO, POSTPAGO, JX } = ProductTypes;

/** Name of a service in the form for lines: "FIJA (1) 4567890"; for a line the number alone. */
export const namedService = (product: SelectedProduct) =>
  getProductNamePrefix(product.productID) + numberOf(product);

/** Label and name of a service to reactivate: "Hogar (1) 4567890". A bundle has no number there. */
export function reactivatedService(
  product: SelectedProduct,
): readonly [label: string, name: string] {
  const { label, name } = new ProductDescriptor(product).getProductName();
  if (isBundleProduct(product)) return [label, name];
  return [label, (name === 'Móvil' ? '' : `${name} `) + numberOf(product)];
}

/** Name of a service in a sentence, after "tu": "móvil 987 654 321". */
export const serviceInWords = (product: SelectedProduct) =>
  (isMobileProduct(product) ? 'móvil ' : '') + namedService(product);

/** True for a bundle with more than one line: the customer has to choose one. */
export const hasLines = (product: SelectedProduct) =>
  isBundleProduct(product) && (product.phonesList?.length ?? 0) > 1;

/** Name of the line or the service whose records are copied. */
export function copiedService(type: string, product: SelectedProduct, line: string): string {
  const isBundle = isBundleProduct(product);
  if (isOfOneLine(type))
    return `${isBundle ? 'Postpago' : product.productName} ${spaceLines(line)}`;
  if (isBundle) return `Hogar ${numberOf(product)}`;
  if (isOneOf([TRIO], product)) return `Vazu ${numberOf(product)}`;
  if (isInternet(product)) return `Internet ${numberOf(product)}`;
  return isMobileProduct(product)
    ? `${product.productName} ${numberOf(product)}`
    : namedService(product);
}

/** Name of the service at the top of the form for lines; `line` is the line whose records are copied. */
export function lineFormService(type: string, product: SelectedProduct, line: string): string {
  if (type === 'suspension2')
    return isOneOf([POSTPAGO, JX, TV, FIJO, DUO_TV_FIJO], product) ? namedService(product) : '';
  return isOfOneLine(type) ? spaceLines(line) : namedService(product);
}

export function lineFormLabel(type: LineFormType, product: SelectedProduct): string {
  const isMobile = isMobileProduct(product);
  switch (type) {
    case 'suspension2':
      return isMobile ? 'Línea a suspender' : 'Servicio a suspender';
    case 'cancellation2':
      return isMobile ? 'Línea' : 'Servicio a dar de baja';
    case 'temporal_suspension':
      return isMobile ? 'Línea' : 'Servicio';
    case 'robbery_suspensions':
    case 'chip_replacements':
      return isMobile || hasLines(product) ? 'Línea' : 'Servicio';
    case 'services_transfer':
    case 'cancel_additional_service':
    case 'bloque-de-canales':
    case 'decos-repetidores':
      return 'Servicio';
  }
}
