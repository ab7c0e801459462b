import { SelectedProduct } from '../../core/products/product-records';
import {
  hasInternet,
  isBundleProduct,
  isMobileProduct,
  isPrepaidProduct,
} from '../../core/products/product-types';
import { BonoAdditionalData, BonusLine } from '../bonus-records';
import { bundledBilling } from '../way-to-bonuses';

/**
 * Line that gets the bonus. In a bundle that is the one with the number `mobile`, else the home. Null when there is no
 * number.
 */
export function bonusLine(
  product: SelectedProduct,
  mobile: string | null | undefined,
): BonusLine | null {
  if (isBundleProduct(product)) {
    const line =
      product.phonesList?.find(({ identifier }) => String(identifier) === mobile) ??
      product.productInfo?.[0];
    return line?.identifier
      ? {
          publicId: line.identifier,
          billingMethod: bundledBilling(line.productName),
          productType: line.values?.productType,
        }
      : null;
  }
  const { identifier, productType, billingAccountBillingMethod } = product;
  const billingMethod = isPrepaidProduct(product)
    ? billingAccountBillingMethod
    : ownBilling(product);
  return identifier ? { publicId: identifier, billingMethod, productType } : null;
}

/**
 * True for lines with the prepaid page, which has no terms and no check for orders. The home of a bundle has a bill,
 * whatever its kind of billing is called.
 */
export const isPrepaidLine = (
  product: SelectedProduct,
  { publicId, billingMethod }: BonusLine,
): boolean =>
  isBundleProduct(product)
    ? billingMethod === 'prepaid' && publicId !== product.productInfo?.[0]?.identifier
    : isPrepaidProduct(product);

function ownBilling(product: SelectedProduct): string {
  if (isMobileProduct(product)) return 'postpaid';
  return hasInternet(product) ? 'hogar' : 'control';
}

/** Details of the product that a redemption sends beside its line. */
export function buildBonoAdditionalData(product: SelectedProduct): BonoAdditionalData {
  const { originSystem = '', values, subProducts = [] } = product;
  const numberOf = (kind: string) =>
    subProducts.find(({ productType }) => productType === kind)?.publicId ?? null;
  return {
    originSystem,
    accountId: values?.billingAccountId,
    customerId: values?.relatedPartyId,
    isBundle: values?.productType === 'bundle',
    landline: numberOf('landline'),
    broadband: numberOf('broadband'),
    cableTv: numberOf('cableTv'),
  };
}
