import { CustomerModel } from '../../core/customer/customer.service';
import { areaDigits, formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems } from '../../core/products/product-types';
import { DebtInvoice } from '../bill-records';
import { getCustomerType } from './payment-customer-type';

/** Line of a bill, as the payment page names it. */
export interface BilledLine {
  displayedText?: string;
  /** Number without its area code. */
  identifier?: string;
}

/** Request for the payment page of one bill. */
export function singlePaymentRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  bill: DebtInvoice,
  { displayedText, identifier }: BilledLine,
) {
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

export type SingleReceiptPaymentRequest = ReturnType<typeof singlePaymentRequest>;

/** Names the line of one bill of the bundle. Only KETU writes landlines with their area code. */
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

/** Number without its area code; undefined where the area is not known. */
export const getSinCodePostal = (department: string | undefined, identifier: string) =>
  department && identifier ? identifier.slice(areaDigits(department)) : undefined;
