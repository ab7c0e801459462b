import { CatalogueOffer } from '../catalogue/catalogue-offer';
import { BlockedOrderRecord, getRequestSaveOrderProvision, OrderToBlock } from '../sale-requests';

/** The record of an add-on that is known by its offering: call plans and call records. */
export function addOnRecord(
  order: Omit<OrderToBlock, 'dates' | 'offer'> & { offer: CatalogueOffer },
): BlockedOrderRecord {
  const { offeringId = '', productName = '', type } = order.offer;
  return {
    ...getRequestSaveOrderProvision(order),
    caplCode: offeringId,
    offerName: productName,
    offerType: type,
    svaCode: offeringId,
  };
}
