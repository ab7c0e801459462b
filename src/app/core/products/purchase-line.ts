import { ContractedProduct } from './product-records';
import { isBundleProduct } from './product-types';

/** The line that a purchase is for: of the bundle its first one. */
export const purchaseLine = (
  product: Pick<ContractedProduct, 'productID' | 'identifier' | 'phonesList'>,
): string =>
  (isBundleProduct(product) && product.phonesList?.[0]?.identifier) || product.identifier;
