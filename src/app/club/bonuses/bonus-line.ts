import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { BonoAdditionalData, BonusLine } from '../bonus-records';
import { bundledBilling } from '../way-to-bonuses';

const T = ProductTypes;
const POSTPAID: readonly number[] = [T.POSTPAGO, T.POSTPAGO_JX];
const WITH_INTERNET: readonly number[] = [
  T.TRIO,
  T.DUO_INTERNET_FIJO,
  T.DUO_TV_INTERNET,
  T.INTERNET_ROUTER,
  T.INTERNET_KETU,
  // parts of a bundle that are listed by themselves
  T.TRIO_JX,
  T.DUO_INTERNET_FIJO_JX,
  T.DUO_TV_INTERNET_JX,
  T.INTERNET_JX,
];

/**
 * Line that gets the bonus: of the bundle the one with the number `mobile`, else its home services. Null where
 * there is no number to ask for.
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
    : ownBilling(product.productID);
  return identifier ? { publicId: identifier, billingMethod, productType } : null;
}

/** True for lines on the prepaid page: they accept no terms, and wait for no order. */
export const isPrepaidLine = (product: SelectedProduct, { billingMethod }: BonusLine) =>
  isBundleProduct(product) ? billingMethod === 'prepaid' : isPrepaidProduct(product);

function ownBilling(kind: number): string {
  if (POSTPAID.includes(kind)) return 'postpaid';
  return WITH_INTERNET.includes(kind) ? 'hogar' : 'control';
}

/** Facts of the product that a redemption has beside its line. */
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
