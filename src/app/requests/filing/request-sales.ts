import { CustomerModel } from '../../core/customer/customer.service';
import { toLimaIso } from '../../core/date-formats';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { offeringsOf } from '../../orders/catalogue/offering';
import { dropMobileQuota, findInventoryProduct } from '../../orders/event/inventory-product';
import { getSalesAction, LineKind, SalesOperation } from '../../orders/event/sales-action';
import {
  customerTypePairs,
  SalesPair,
  salesEvent,
  SoldService,
} from '../../orders/event/sales-event';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { SummaryRequest } from '../request-records.service';
import { suspensionOf } from '../suspension-events';

export interface RequestSale {
  request: SummaryRequest;
  customer: CustomerModel;
  record: PreSaleResults;
}

/** The mail travels in the field of the phone. */
const contact = (mediumType: string, phoneNumber: string | undefined) => ({
  mediumType,
  characteristic: { phoneNumber },
});

/** Orders of the newer back office: a suspension, a cancellation of everything, or of internet alone. */
export function requestSalesEvent(sale: RequestSale) {
  const { request, customer, record } = sale;
  const { product } = request;
  const isPartial = request.type === 'cancellation' && request.scope === 'partial';
  const lines = (isBundleProduct(product) && product.phonesList) || [];
  const services = [
    { line: 'fija' as const, name: 'LINEA FIJA' as const, id: product.values?.id },
    ...lines.map(({ values }, i) => ({
      line: i ? ('jx2' as const) : ('jx1' as const),
      name: i ? ('MOBILE2' as const) : ('MOBILE' as const),
      id: values?.id,
    })),
  ];
  return salesEvent(
    {
      createdAt: toLimaIso(),
      isTechnologyChanged: isTechnologyChanged(sale, isPartial),
      contacts: [
        contact('telephone number', request.contact.phone),
        contact('email address', request.contact.email),
      ],
      services: services.map(({ line, name, id }) => {
        const held = findInventoryProduct(record.responsePI, id);
        return {
          name,
          product: line === 'fija' && !isMobileProduct(product) ? held : dropMobileQuota(held),
          ...wanted(sale, line, isPartial),
        };
      }),
      more: isPartial ? customerTypePairs(record.customerInformation) : [],
    },
    { salesId: record.salesID, customer, product },
  );
}

function isTechnologyChanged({ request, record }: RequestSale, isPartial: boolean) {
  const { product } = request;
  if (!isPartial) return request.type !== 'cancellation' && !!product.internetTechnology;
  const { networkTechnology } = networkFacts(record.responseServiceAvailability, {
    stopsEarly: true,
  });
  return networkTechnology !== product.internetTechnology;
}

/** What happens to one service. */
function wanted(
  { request, record }: RequestSale,
  line: LineKind,
  isPartial: boolean,
): Omit<SoldService, 'name' | 'product'> {
  const { product, remaining } = request;
  const reason: SalesPair[] = [
    { key: 'reasonCodeRetencion', value: request.reason.motiveid },
    { key: 'reasonTextRetencion', value: request.reason.motivo },
  ];
  const of = (operation: SalesOperation) => getSalesAction(operation, line, product);
  if (request.type !== 'cancellation') {
    const { from, to } = suspensionOf(request);
    return {
      action: of('SUSPENSION'),
      autoResumeDate: toLimaIso(to),
      initialDateForSuspension: toLimaIso(from),
      more: [{ key: 'programado', value: true }, ...reason],
    };
  }
  const noDates = { autoResumeDate: '', initialDateForSuspension: '' };
  if (!isPartial)
    return {
      action: of('BAJA TOTAL'),
      ...noDates,
      note: 'BAJA',
      more: [{ key: 'programado', value: false }, ...reason],
    };
  const plan = line === 'fija' ? remaining?.home : remaining?.mobile;
  const offerings = offeringsOf(plan);
  return {
    action: getSalesAction('BAJA PARCIAL', line, product, plan?.offer),
    ...(line === 'fija' && {
      ...noDates,
      serviceAvailability: record.responseServiceAvailability,
    }),
    // without what is left, nothing may be ordered
    offerings: offerings.length ? offerings : [undefined],
    note: 'BAJA',
    more: reason,
  };
}
