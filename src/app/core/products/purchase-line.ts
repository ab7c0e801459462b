import { ContractedProduct } from './product-records';
import { isBundleProduct } from './product-types';

/** The line that a purchase is for: of the bundle the one that the customer was looking at, else its first. */
export function purchaseLine(
  product: Pick<ContractedProduct, 'productID' | 'identifier' | 'phonesList'>,
  lookedAt?: string,
): string {
  const lines = (isBundleProduct(product) && product.phonesList) || [];
  const line = lines.find(({ identifier }) => identifier === lookedAt) ?? lines[0];
  return line?.identifier || product.identifier;
}
