import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { PreSaleResults } from '../pre-sale/pre-sale-results';
import { SiteAddress } from '../site-address';

export interface Characteristic {
  name: string;
  value?: unknown;
}

/** One service, as the technician reads it. */
export interface WorkBlock {
  involvement: string;
  characteristics: Characteristic[];
}

/** When the visit takes place: a slot that the customer has chosen, or a window of some days. */
export type VisitTime =
  | { scheduler: 'CLI'; startDate: string; timeSlots: [string]; workforceTeam: string }
  | { scheduler: 'QDN'; slaStart: string; slaEnd: string }
  | { scheduler: 'CLI' };

export interface Visit {
  customer: CustomerModel;
  product: SelectedProduct;
  record: PreSaleResults;
  address: SiteAddress | undefined;
  at: Date;
  /** Operation for the offer, and the one for its services: "REPLACE_OFFER", "Migracion". */
  operations: [ofOffer: string, ofServices: string];
  /** Present services, then the new ones. */
  services: WorkBlock[];
  equipment: Characteristic[];
  time: VisitTime;
  email: string | undefined;
  cellPhone: string | undefined;
  /** When the customer wants to be called: "AM", or the text of a shift. */
  contactTime: string | undefined;
  /** True for add-ons and equipment, for which the back end wants the phone contact in another form. */
  isAddOn?: boolean;
}

export type WorkOrder = ReturnType<typeof workOrder>;

/** Builds the order that sends a technician to the customer's home. */
export function workOrder(visit: Visit) {
  const { customer, product, record, cellPhone, isAddOn } = visit;
  const [ofOffer, ofServices] = visit.operations;
  const found =
    record.customerInformation?.SearchCustomerResponseData?.searchCustomerResultsList
      ?.searchCustomerResults?.[0];
  const name = found?.userIndividualInfo?.individualName;
  const at = visit.at.toISOString();
  const phone = {
    '@type': 'phone',
    name: isAddOn ? 'Main\u202fPhone' : 'Main Phone',
    number: cellPhone,
  };
  const mobile = { ...phone, type: 'mobile' };
  return {
    correlationId: record.salesID,
    startDate: at,
    details: [
      {
        work: {
          name: 'instalacion',
          notes: [{ text: 'App Mi Zelkoran' }],
          relatedInformation: [
            {
              involvement: 'ORDERING',
              characteristics: [
                { name: 'OPERATION_ID', value: record.salesID },
                { name: 'OPERATION_TYPE', value: ofOffer },
              ],
            },
            ...visit.services,
            {
              involvement: 'PROVISION',
              characteristics: [{ name: 'OPERATION_TYPE', value: ofServices }, ...visit.equipment],
            },
          ],
          characteristics: [{ name: 'CHANGE_TECHNOLOGY_FLAG', value: 'N' }],
          appointment: {
            creationDate: at,
            activityType: 'MULTISKILL',
            site: { id: product.placeInstallID, address: visit.address },
            priority: isBundleProduct(product) ? 'JX' : 'Regular',
            ...visit.time,
            customer: {
              id: product.subscriberCode,
              name: name?.givenNames ?? '',
              surname: name?.familyNames ?? '',
              subsegment: found?.customerInfo?.customerSubTypeCode ?? '',
              type: found?.customerInfo?.customerTypeCode ?? '',
              contactMedia: [mobile],
              legalId: [
                { nationalIDType: customer.documentType, nationalID: customer.documentNumber },
              ],
              characteristics: [
                { name: 'PREFERRED_CONTACT_MODE', value: 'Movil' },
                { name: 'PREFERRED_CONTACT_TIME', value: visit.contactTime },
              ],
            },
            contactMedia: [
              { '@type': 'email', name: 'APPOINTMENT_CONTACT', email: visit.email },
              isAddOn ? phone : mobile,
            ],
          },
        },
      },
    ],
  };
}

/** Copies parts of an address into the fields that the back end for work orders reads. */
export const visitAddress = (address: SiteAddress): SiteAddress => ({
  ...address,
  region: address.stateOrProvince,
  townCenterCode: address.areaCode,
  district: address.neighborhood,
});
