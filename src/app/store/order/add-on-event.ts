import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { findInventoryProduct } from '../../orders/event/inventory-product';
import { getSalesAction } from '../../orders/event/sales-action';
import { customerTypePairs, salesEvent, SoldService } from '../../orders/event/sales-event';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { Offering } from '../../orders/sale-replies';

export interface AddOnSale {
  record: PreSaleResults;
  customer: CustomerModel;
  product: SelectedProduct;
  offering: Offering | undefined;
  /** Time at which the page that sells the add-on was opened. */
  openedAt: Date;
  delivery?: object;
  /** True when the add-on is for every line of a bundle, not for the home alone. */
  isForLines?: boolean;
}

/**
 * Event that orders an add-on for a home. Fails without the availability check of the address. Mobile lines have no
 * such check: their orders use `mobilePlanEvent`.
 */
export function addOnEvent(sale: AddOnSale) {
  const { record, customer, product, offering, openedAt, delivery, isForLines } = sale;
  const { responseServiceAvailability: availability, responsePI } = record;
  const { networkTechnology } = networkFacts(availability, { stopsEarly: true });
  const isBundle = isBundleProduct(product);
  const pairs = customerTypePairs(record.customerInformation);
  const service = (name: SoldService['name'], id: string | undefined): SoldService => ({
    name,
    action: getSalesAction('SVA'),
    product: findInventoryProduct(responsePI, id),
    offerings: [offering],
    serviceAvailability: availability,
    isAddOn: true,
  });
  const lines = isBundle && isForLines ? (product.phonesList ?? []) : [];
  return salesEvent(
    {
      createdAt: openedAt.toISOString(),
      productType: isBundle && !isForLines ? 'WIRELINE' : undefined,
      isTechnologyChanged: networkTechnology !== product.internetTechnology,
      services: [
        {
          ...service(isBundle && isForLines ? 'LINEA FIJA' : '', product.values?.id),
          delivery,
        },
        ...lines.map((line, i) => ({
          ...service(i === 0 ? 'MOBILE' : 'MOBILE2', line.values?.id),
          more: pairs,
        })),
      ],
      more: pairs,
    },
    { salesId: record.salesID, customer, product },
  );
}
