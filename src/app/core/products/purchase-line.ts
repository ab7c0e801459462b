import { ContractedProduct } from './product-records';
import { isBundleProduct, isMobileProduct } from './product-types';

/** The line that a purchase is for: of the bundle the one that the customer was looking at, else its first. */
export function purchaseLine(
  product: Pick<ContractedProduct, 'productID' | 'identifier' | 'phonesList'>,
  lookedAt?: string,
): string {
  const lines = (isBundleProduct(product) && product.phonesList) || [];
  const line = lines.find(({ identifier }) => identifier === lookedAt) ?? lines[0];
  return line?.identifier || product.identifier;
}

/** Whether there is a line to buy for: homes have none, nor have some bundles. */
export const hasLine = (product: ContractedProduct): boolean =>
  isMobileProduct(product) || (isBundleProduct(product) && !!product.phonesList?.length);
