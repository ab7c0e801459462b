import { CustomerModel } from '../../core/customer/customer.service';
import { toLimaIso } from '../../core/date-formats';
import { inLima } from '../../core/dates';
import { SelectedProduct } from '../../core/products/product-records';
import { AppointmentData } from '../../orders/catalogue/selected-offer';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { SiteAddress } from '../../orders/site-address';
import { currentServices } from '../../orders/work-order/current-services';
import { EquipmentDetails, equipmentOfPlan } from '../../orders/work-order/new-equipment';
import { visitAddress, VisitTime, workOrder } from '../../orders/work-order/work-order';
import { placeName } from '../../shared/geo/places';
import { NewPlan, technologiesOfFibreMove, technologiesOfPlan } from './target-technologies';

export interface HomePlanVisit {
  customer: CustomerModel;
  product: SelectedProduct;
  record: PreSaleResults;
  offer: NewPlan & {
    moreDetails?: EquipmentDetails;
    formData?: { email?: string; cellPhone?: string; turnoSelected?: string };
  };
  appointment: AppointmentData | null | undefined;
  isFibreMove?: boolean;
}

/**
 * Builds the work order for a new home plan. Also completes the address in `record`, because the sale reads it later.
 */
export function homePlanWorkOrder(visit: HomePlanVisit) {
  const { customer, product, record, offer, appointment, isFibreMove } = visit;
  const { email, cellPhone, turnoSelected } = offer.formData ?? {};
  const address = record.siteAddress?.[0]?.sites.address;
  if (!address) throw new Error('Nobody knows where the visit goes.');
  Object.assign(address, inWords(visitAddress(address)));
  const service = (kind: string) =>
    product.subProducts?.find(({ productType }) => productType === kind);

  return workOrder({
    customer,
    product,
    record,
    address,
    at: new Date(),
    operations: [setOperationTypeAppointment(offer, product), 'Migracion'],
    services: [
      ...currentServices(product, service),
      ...(isFibreMove
        ? technologiesOfFibreMove(product)
        : technologiesOfPlan(offer, product, record.responseServiceAvailability)),
    ],
    equipment: equipmentOfPlan(offer.moreDetails),
    time: visitTime(appointment),
    email,
    cellPhone,
    contactTime: appointment?.withAppoitment ? appointment.turn.turno : turnoSelected,
  });
}

/** "REPLACE_OFFER" when the home already has a service of the new plan, else "CHANGE". */
export const setOperationTypeAppointment = (
  { components = [] }: { components?: readonly string[] },
  { subProducts = [] }: Pick<SelectedProduct, 'subProducts'>,
): 'REPLACE_OFFER' | 'CHANGE' =>
  subProducts.some(({ productType }) => components.includes(productType))
    ? 'REPLACE_OFFER'
    : 'CHANGE';

/** Replaces the number of the department by its name; an unknown number stays. */
function inWords(address: SiteAddress): SiteAddress {
  const department = address.region?.length === 2 && placeName(address.region);
  return department ? { ...address, region: department.toUpperCase() } : address;
}

function visitTime(appointment: AppointmentData | null | undefined): VisitTime {
  if (!appointment) return { scheduler: 'CLI' };
  if (appointment.withAppoitment)
    return {
      scheduler: 'CLI',
      startDate: appointment.date,
      timeSlots: [appointment.turn.turno],
      workforceTeam: appointment.id,
    };
  const from = inLima();
  const to = new Date(from);
  to.setDate(to.getDate() + 5);
  return {
    scheduler: 'QDN',
    slaStart: toLimaIso(from),
    slaEnd: toLimaIso(to),
  };
}
