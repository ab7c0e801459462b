import { ContractedProduct } from './product-records';
import { isBundleProduct, isMobileProduct, isSuspended } from './product-types';

/** Returns the line that a purchase is for. In a bundle this is the line in view, or else the first one that works. */
export function purchaseLine(
  product: Pick<ContractedProduct, 'productID' | 'identifier' | 'phonesList'>,
  lineInView?: string,
): string {
  const lines = (isBundleProduct(product) && product.phonesList) || [];
  const line =
    lines.find(({ identifier }) => identifier === lineInView) ??
    lines.find((one) => !isSuspended(one)) ??
    lines[0];
  return line?.identifier || product.identifier;
}

/** True when there is a mobile line to buy for. Some bundles have none. */
export const hasLine = (product: Pick<ContractedProduct, 'productID' | 'phonesList'>): boolean =>
  isMobileProduct(product) || (isBundleProduct(product) && !!product.phonesList?.length);
