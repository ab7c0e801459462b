import { links } from '../../../environments/links';
import { CustomerModel } from '../../core/customer/customer.service';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems, ProductTypes } from '../../core/products/product-types';
import { isSignedInByNumber } from '../../core/session/by-number';
import { StorageService } from '../../core/storage/storage.service';
import { BillRow } from '../bill-rows';
import { getCustomerType } from './payment-customer-type';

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

/** Request for the payment page of chosen bills. After a sign-in by number it holds no name and no e-mail address. */
export function buildPaymentRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  storage: StorageService,
  paymentItems: readonly PaymentItem[],
) {
  return {
    version: '2.0',
    customerId: product.subscriberCode,
    accountId: product.accountCode,
    paramIdComercio: String(product.productID),
    originSystem: product.originSystem,
    tipoDocumento: customer.documentType,
    numeroDcoumento: customer.documentNumber,
    paymentItems,
    ...(!isSignedInByNumber(storage) && {
      email: customer.email,
      fullName: [customer.firstName, customer.lastName].filter(Boolean).join(' '),
    }),
  };
}

type PaymentRequest = ReturnType<typeof buildPaymentRequest>;

export interface PayChkTokenRequest {
  payload: PaymentRequest;
}

/** The same request in the form for mobile lines. `tellsProduct` adds the kind of product. */
export function receiptsTokenRequest(request: PaymentRequest, tellsProduct: boolean) {
  const { customerId, accountId, paramIdComercio, paymentItems, email, fullName } = request;
  return {
    application: 'TARVO',
    customerId,
    accountId,
    callbackUrl: links.paymentCallback,
    paymentItems,
    email,
    fullName,
    ...(tellsProduct && { productID: paramIdComercio }),
  };
}

export type ReceiptsTokenRequest = ReturnType<typeof receiptsTokenRequest>;
