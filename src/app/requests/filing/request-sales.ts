import { toLimaIso } from '../../core/date-formats';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { dropMobileQuota, findInventoryProduct } from '../../orders/event/inventory-product';
import { salesEvent } from '../../orders/event/sales-event';
import { RequestSale, RequestSaleParts } from '../kinds/summary-kind';

/** Contact of a sale. An e-mail address, too, is sent as `phoneNumber`. */
const contact = (mediumType: string, phoneNumber: string | undefined) => ({
  mediumType,
  characteristic: { phoneNumber },
});

/** Order of a request, as the newer back office takes it. */
export function requestSalesEvent(sale: RequestSale, parts: RequestSaleParts) {
  const { request, customer, record } = sale;
  const { product } = request;
  const { isTechnologyChanged, more, service } = parts;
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
      isTechnologyChanged,
      contacts: [
        contact('telephone number', request.contact.phone),
        contact('email address', request.contact.email),
      ],
      services: services.map(({ line, name, id }) => {
        const held = findInventoryProduct(record.responsePI, id);
        return {
          name,
          product: line === 'fija' && !isMobileProduct(product) ? held : dropMobileQuota(held),
          ...service(line),
        };
      }),
      more: more ?? [],
    },
    { salesId: record.salesID, customer, product },
  );
}
