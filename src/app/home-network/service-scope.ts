import { bundleHas } from '../core/products/bundle-services';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, ProductTypes as P } from '../core/products/product-types';

/** Services of a home that these pages manage. */
export type ServiceScope = 'TV_RED' | 'ONLY_TV' | 'ONLY_RED';

const KINDS: readonly (readonly [ServiceScope, readonly number[]])[] = [
  ['TV_RED', [P.DUO_TV_INTERNET, P.TRIO, P.TRIO_JX]],
  ['ONLY_TV', [P.DUO_TV_FIJO, P.TV]],
  ['ONLY_RED', [P.INTERNET_KETU, P.INTERNET_ROUTER, P.DUO_INTERNET_FIJO]],
];

/** Services of a product. Undefined when it has none of them: a link may open these pages for any product. */
export function scopeOf(
  product: Pick<SelectedProduct, 'productID' | 'productInfo'>,
): ServiceScope | undefined {
  if (!isBundleProduct(product))
    return KINDS.find(([, kinds]) => kinds.includes(product.productID))?.[0];
  const hasTv = bundleHas(product, 'cableTv');
  if (!bundleHas(product, 'broadband')) return hasTv ? 'ONLY_TV' : undefined;
  return hasTv ? 'TV_RED' : 'ONLY_RED';
}
