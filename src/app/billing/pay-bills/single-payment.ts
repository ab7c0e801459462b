import { CustomerModel } from '../../core/customer/customer.service';
import { areaDigits, formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { getCustomerType } from '../../core/products/payment-customer-type';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems } from '../../core/products/product-types';
import { DebtInvoice } from '../bill-records';

/** How the payment page names the line of a bill. */
export interface BilledLine {
  displayedText?: string;
  /** Without its area code. */
  identifier?: string;
}

/** Asks for the payment page of one bill. */
export interface SingleReceiptPaymentRequest {
  payload: {
    amount: string;
    customerId?: string;
    accountId?: string;
    paramIdComercio: string;
    itemId: string;
    itemInvoiceDate?: string;
    itemTraceID?: string;
    migrationIndicator?: string;
    originSystem?: string;
    displayedText?: string;
    identifier?: string;
    tipoDocumento: string;
    numeroDcoumento?: string;
    itemServiceCode?: string;
    itemCityCode?: string;
    serviceCodeConciliation?: string;
    analyticsCode: string;
  };
}

export function singlePaymentRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  bill: DebtInvoice,
  { displayedText, identifier }: BilledLine,
): SingleReceiptPaymentRequest {
  return {
    payload: {
      amount: bill.taxTotal,
      customerId: product.subscriberCode,
      accountId: product.accountCode,
      paramIdComercio: String(product.productID),
      itemId: bill.invoiceNumber,
      itemInvoiceDate: bill.originalInvoiceDate,
      itemTraceID: bill.traceId,
      migrationIndicator: product.parkType,
      originSystem: product.originSystem,
      displayedText,
      identifier,
      tipoDocumento: customer.documentType,
      numeroDcoumento: customer.documentNumber,
      itemServiceCode: bill.codService,
      itemCityCode: bill.cityCode,
      serviceCodeConciliation: displayedText,
      analyticsCode: getCustomerType(product.productID, bill.codService),
    },
  };
}

/** The line of one bill of the bundle. Only one back office writes landlines with their area code. */
export function billedLine(
  { parkType, department }: Pick<SelectedProduct, 'parkType' | 'department'>,
  { codService, identifier = '' }: DebtInvoice,
): BilledLine {
  return parkType === OriginSystems.KETU && codService === 'T'
    ? {
        displayedText: formatAreaCodeIdentifier(department, identifier),
        identifier: getSinCodePostal(department, identifier),
      }
    : { displayedText: identifier, identifier };
}

/** Nothing where the area is not known. */
export const getSinCodePostal = (department: string | undefined, identifier: string) =>
  department && identifier ? identifier.slice(areaDigits(department)) : undefined;
