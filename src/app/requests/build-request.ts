import { CustomerModel } from '../core/customer/customer.service';
import { toSlashedDay } from '../core/date-formats';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct } from '../core/products/product-types';
import { RegulatoryRequest, regulatoryRequest } from '../orders/after-sale/regulatory-request';
import { suspensionDate } from '../orders/sale-requests';
import { addDays, DateRange } from './calendar/suspension-range';
import { RequestReason, Scope } from './request-records.service';

/** Values that the customer has filled in. */
export interface RequestFormValues {
  reason: RequestReason;
  /** Time at which the terms were accepted. */
  acceptedAt: string;
  email: string;
  phone: string;
}

const common = ({ reason, acceptedAt }: RequestFormValues) => ({
  motiveId: Number(reason.motiveid),
  acceptanceContractDate: acceptedAt,
});

/** Facts of a bundle's home service, and its lines. */
function bundleFacts(product: SelectedProduct): Partial<RegulatoryRequest> {
  const [home] = product.productInfo ?? [];
  return {
    productPS: String(home?.productPS ?? ''),
    internetSpeed: home?.internetSpeed,
    mobilesJX: (product.phonesList ?? []).map(({ identifier }) => ({ phone: identifier })),
  };
}

/** Dates of a suspension. The service is back on the day after the last one. */
function suspensionDates({ from, to }: DateRange) {
  const reconnection = addDays(to, 1);
  return {
    initSuspensionDate: suspensionDate(from),
    endSuspensionDate: suspensionDate(reconnection),
    reconnectionDate: toSlashedDay(reconnection),
  };
}

export function suspensionRequest(
  customer: CustomerModel,
  product: SelectedProduct,
  form: RequestFormValues,
  range: DateRange,
): RegulatoryRequest {
  return regulatoryRequest(customer, product, {
    transactionType: 'SUSPENSION',
    ...common(form),
    contactEmail: form.email,
    ...suspensionDates(range),
    ...(isBundleProduct(product) && {
      ...bundleFacts(product),
      identifierNumber: product.productInfo?.[0]?.identifier,
      subscriberCode: product.subscriberCode,
      contactPhone: form.phone,
    }),
  });
}

export function cancellationRequest(
  customer: CustomerModel,
  product: SelectedProduct,
  form: RequestFormValues,
  scope: Scope,
): RegulatoryRequest {
  return regulatoryRequest(customer, product, {
    transactionType: 'BAJA',
    bajaType: scope === 'partial' ? 'PARTIAL' : 'TOTAL',
    ...common(form),
    subscriberCode: product.subscriberCode,
    contactEmail: form.email,
    ...(isBundleProduct(product)
      ? { ...bundleFacts(product), contactPhone: form.phone }
      : { province: product.province }),
  });
}
