import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { Offering } from '../../orders/sale-replies';
import { currentServices } from '../../orders/work-order/current-services';
import { newEquipment } from '../../orders/work-order/new-equipment';
import { visitAddress, workOrder } from '../../orders/work-order/work-order';

export interface AddOnVisit {
  customer: CustomerModel;
  product: SelectedProduct;
  record: PreSaleResults;
  offering: Offering | undefined;
  openedAt: Date;
  email: string;
  cellPhone: string;
  /** Text of the chosen shift. */
  shift: string;
}

const EQUIPMENT: Readonly<Record<string, string>> = {
  STB: 'Nuevo STB',
  'Sarvik WiFi': 'Nuevo Repetidor',
};

/** Builds the order for a technician who brings a decoder or a repeater within five days. */
export function addOnWorkOrder(visit: AddOnVisit) {
  const { customer, product, record, offering, openedAt, email, cellPhone, shift } = visit;
  const address = record.siteAddress?.[0]?.sites.address;
  if (!address) throw new Error('Nobody knows where the visit goes.');
  const until = new Date(openedAt);
  until.setDate(until.getDate() + 5);
  const equipment = EQUIPMENT[offering?.name ?? ''];
  return workOrder({
    customer,
    product,
    record,
    address: visitAddress(address),
    at: openedAt,
    operations: ['REPLACE_OFFER', 'SVA'],
    services: currentServices(product, (kind) =>
      product.subProducts?.findLast(({ productType }) => productType === kind),
    ),
    equipment: equipment ? [newEquipment(equipment)] : [],
    time: {
      scheduler: 'QDN',
      slaStart: openedAt.toISOString(),
      slaEnd: until.toISOString(),
    },
    email,
    cellPhone,
    contactTime: shift,
    isAddOn: true,
  });
}
