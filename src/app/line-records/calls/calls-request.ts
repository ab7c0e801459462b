import { CustomerModel } from '../../core/customer/customer.service';
import { toSlashedDay } from '../../core/date-formats';
import { inLima } from '../../core/dates';
import { SelectedJxLine, SelectedProduct } from '../../core/products/product-records';
import { ProductTypeChecker } from '../../core/products/product-type-checker';
import { isBundleProduct, OriginSystems } from '../../core/products/product-types';
import {
  TypificationRecord,
  typificationRecord,
} from '../../orders/after-sale/typification.service';
import { CallsTrafficOption, CallsTrafficOptionTable as Options } from './call-options';

/** Request for records of calls. In a bundle, `line` is the chosen part: the home or a line. */
export interface CallsRequest {
  option: CallsTrafficOption;
  email: string;
  customer: CustomerModel;
  product: SelectedProduct;
  line: SelectedProduct | SelectedJxLine;
  /** Time at which the customer opened the form. */
  openedAt: Date;
}

const MOBILE_DIGITS = 9;

/** Record of the request. Its kind and origin belong to the whole product, its number to the line. */
export function callsRequestRecord({
  option,
  email,
  customer,
  product,
  line,
}: CallsRequest): TypificationRecord {
  const isBundleLine = isBundleProduct(product) && line.identifier.length === MOBILE_DIGITS;
  return typificationRecord(customer, product, {
    transactionType: option.id,
    customerEmail: email,
    identifierNumber: line.identifier,
    ...(isBundleLine && { visorProductType: 'Móvil - Mobile' }),
    ...(option.id === Options.optionB.id && billed(product)),
    ...(option.id === Options.optionC.id && {
      additionalData: [{ key: 'admissionDate', value: toSlashedDay(inLima()) }],
    }),
  });
}

/**
 * Fields for the calls of the last bill. Some back offices list the calls by themselves, and need the billing cycle.
 */
function billed({ productID, originSystem, values }: SelectedProduct) {
  const kind = new ProductTypeChecker(productID);
  const isAutomatic = kind.isPostpago() || (kind.hasFijo() && originSystem === OriginSystems.QOST);
  return { isAutomatic, ...(isAutomatic && { cycleBilling: Number(values?.cycleBilling) }) };
}
