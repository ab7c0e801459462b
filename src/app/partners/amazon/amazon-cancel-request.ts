import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

type Values = Readonly<Record<string, unknown>>;

const COMPONENT = [
  'productType',
  'publicId',
  'name',
  'status',
  'startDate',
  'terminationDate',
  'promoId',
  'alias',
] as const;

/**
 * Request that ends the subscription of a line. `subscribed` is the partner's entry in the inventory. Null without that
 * entry, or when the bundle has no line with its number.
 */
export function buildAmazonCancelRequest(
  product: SelectedProduct,
  { documentType, documentNumber }: Pick<CustomerModel, 'documentType' | 'documentNumber'>,
  subscribed: ContractedProduct | null,
): Record<string, unknown> | null {
  const owned = subscribed?.values as Values | undefined;
  if (!owned?.['publicId']) return null;
  const componentOTT = Object.fromEntries(COMPONENT.map((key) => [key, owned[key] || null]));
  const mobileNumber = `${owned['publicId'] as string}`;
  const isBundle = product.productID === ProductTypes.JX;
  const line = isBundle
    ? product.phonesList?.find(({ identifier }) => String(identifier) === mobileNumber)
    : product;
  if (!line) return null;
  const values = (line.values ?? {}) as Values;
  // a missing value is left out for a bundle's line, and null for a single line
  const valueOf = (key: string) => (isBundle ? values[key] : values[key] || null);
  return {
    documentType,
    documentNumber,
    mobileNumber,
    productType: valueOf('productType'),
    reasonDetail: isBundle ? 'Reason Generic' : 'Razon Generica',
    indicatorJX: valueOf('indicatorJX'),
    cycle: valueOf('cycleBilling'),
    componentOTT,
  };
}
