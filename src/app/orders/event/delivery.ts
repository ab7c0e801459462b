import { PreSaleResults } from '../pre-sale/pre-sale-results';

/** The visit that a sale has ordered. Fails without one: nobody would come. */
export function workOrderDelivery(record: PreSaleResults, phoneNumber: string | undefined) {
  const { workOrder, siteAddress } = record;
  if (!workOrder?.id) throw new Error('The visit has no work order.');
  return {
    type: 'Work Order',
    workOrder: { workforceTeams: [{ id: workOrder.id, timeSlots: null }] },
    contact: { phoneNumber },
    scheduleDelivery: '',
    place: [siteAddress?.[0]?.sites],
  };
}
