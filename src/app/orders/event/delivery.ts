import { PreSaleResults } from '../pre-sale/pre-sale-results';

/** Visit of the technician, for the order of a sale. Fails when none is booked: no technician would come. */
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
