import { links } from '../../../environments/links';
import { CustomerModel } from '../../core/customer/customer.service';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems, ProductTypes } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { BillRow } from '../bill-rows';
import { getCustomerType } from './payment-customer-type';
import { buildPaymentRequest } from './payment-request';

const { FIJO, INTERNET_KETU, TV, INTERNET_ROUTER } = ProductTypes;
const ALONE: readonly number[] = [FIJO, INTERNET_KETU, TV, INTERNET_ROUTER];

/**
 * Chosen bills in the form that the payment page takes. `codService`: service of the bill that was tapped last; it
 * counts for all of them.
 */
export function paymentItems(
  product: SelectedProduct,
  rows: readonly BillRow[],
  codService?: string,
) {
  const { productID, productName, parkType, department, identifier } = product;
  const line =
    parkType === OriginSystems.KETU ? formatAreaCodeIdentifier(department, identifier) : identifier;
  return rows
    .filter(({ selected }) => selected)
    .map(({ amount, payment }) => ({
      ...payment,
      analyticsCode: getCustomerType(productID, codService),
      amount,
      serviceCodeConciliation: line,
      displayedText: line,
      migrationIndicator: parkType,
      antiFraud2: identifier,
      itemName: (ALONE.includes(productID) ? 'Mono ' : '') + productName,
    }));
}

export type PaymentItem = ReturnType<typeof paymentItems>[number];

/** Request for the payment page of a mobile line. */
export function receiptsTokenRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  storage: StorageService,
  items: readonly PaymentItem[],
) {
  const { customerId, accountId, paramIdComercio, paymentItems, email, fullName } =
    buildPaymentRequest(product, customer, storage, items);
  return {
    application: 'TARVO',
    customerId,
    accountId,
    callbackUrl: links.paymentCallback,
    productID: paramIdComercio,
    paymentItems,
    email,
    fullName,
  };
}

export type ReceiptsTokenRequest = ReturnType<typeof receiptsTokenRequest>;
