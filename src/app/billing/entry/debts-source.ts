import { MainRoutes } from '../../core/constants/main-routes';
import { formatFixedLineIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import {
  BundleMemberFlag,
  isBundleProduct,
  isMobileProduct,
  OriginSystems,
  ProductTypes,
} from '../../core/products/product-types';
import { ProductDebts, ReceiptItem } from '../bill-records';

export const UP_TO_DATE = '/intranet/up-to-date';

/** Back end that knows what a product owes; its debts come as a `ReceiptItem[]` or as `ProductDebts`. */
export type DebtsSource = 'list' | 'bundle' | 'as-is';

export function debtsSource(
  product: Pick<SelectedProduct, 'productID' | 'originSystem' | 'indicatorJX'>,
): DebtsSource {
  const { productID, originSystem, indicatorJX } = product;
  if (originSystem === OriginSystems.QOST) return 'list';
  if (indicatorJX !== BundleMemberFlag) return 'as-is';
  if (productID === ProductTypes.POSTPAGO_JX) return 'list';
  return isBundleProduct(product) ? 'bundle' : 'as-is';
}

/** Page that shows the debts stored in the product, as route commands. */
export function billPage(product: SelectedProduct): string[] {
  const { department, identifier, productID } = product;
  const debts = product.debts as ProductDebts | ReceiptItem[] | null;
  const owesNothing = Array.isArray(debts) ? !debts.length : debts?.codeStatusDebt === 'S';
  if (owesNothing) return [UP_TO_DATE];
  if (debtsSource(product) === 'list') {
    const fixedLine = formatFixedLineIdentifier(department, identifier, productID);
    return [`/${MainRoutes.home}/receipt-list`, fixedLine];
  }
  return [`/${isMobileProduct(product) ? 'receipt-mobile' : 'receipt-mobile/receipt-all'}`];
}
