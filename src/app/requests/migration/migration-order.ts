import { CustomerModel } from '../../core/customer/customer.service';
import { toLimaIso } from '../../core/date-formats';
import { SelectedProduct } from '../../core/products/product-records';
import { dropMobileQuota, findInventoryProduct } from '../../orders/event/inventory-product';
import { getSalesAction } from '../../orders/event/sales-action';
import { salesEvent } from '../../orders/event/sales-event';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { ChosenPlan, isDatabasePlan } from '../../plans/postpaid/chosen-plan.service';
import type { PrepaidPlanCard } from '../../plans/postpaid/prepaid-plan';
import { RequestReason } from '../request-records.service';

/** Change to another plan for a line or a home, as the customer has confirmed it. */
export interface Migration<Plan extends ChosenPlan = PrepaidPlanCard> {
  customer: CustomerModel;
  line: SelectedProduct;
  plan: Plan;
  reason: RequestReason;
  email: string;
  /** Time at which the terms were accepted. */
  acceptedAt: string;
  /** True when the plan was chosen, accepted and ordered with one tap, before the form showed. */
  isOneClick: boolean;
  /** Id of the sale, if the form has already asked for one. */
  salesID?: string;
}

/** True when the line has an address for its bills: without one an adviser makes the change. */
export const hasBillingPlace = ({ additionalData }: SelectedProduct): boolean =>
  additionalData?.find(({ key }) => key === 'PlaceBillingId')?.value !== '';

/** True when an adviser makes the change. */
export const isMovedByHand = (line: SelectedProduct, plan: PrepaidPlanCard): boolean =>
  plan.typeFLow === 'acotada' || !hasBillingPlace(line);

/** Name of a plan: "Plan Mi Zelkoran 8 GB". For a plan of the database, its name without the price. */
export function planTitle(plan: ChosenPlan): string {
  const name = plan.name.split('S/')[0].trim();
  if (isDatabasePlan(plan)) return name;
  const data = plan.moreDetails?.cantidadInternet;
  return data ? `${plan.nameShow} ${data} GB` : name.replace(/\bilimitado\b/g, '').trim();
}

/** Code by which the back office knows the plan; for a plan without one, the id of its offering. */
export function planCode(plan: ChosenPlan): string {
  const offeringId = isDatabasePlan(plan) ? undefined : plan.offeringId;
  return plan.aditionalData?.find(({ key }) => key === 'codigoPS')?.value || offeringId || '';
}

/** Sale of a postpaid plan. It fails where the inventory or the catalogue lacks its part. */
export const migrationEvent = (
  { customer, line, plan, reason }: Migration,
  { salesID, responsePI }: PreSaleResults,
) =>
  salesEvent(
    {
      createdAt: toLimaIso(),
      isTechnologyChanged: ['internetTechnology' in line, false],
      services: [
        {
          name: 'LINEA PREPAGO',
          // a move to postpaid is always a change of plan (CAPL); only the reason's text and code depend on the plan
          action: { ...getSalesAction('MIGRACION', 'fija', line, plan), reason: 'CAPL' },
          product: dropMobileQuota(findInventoryProduct(responsePI, line.values?.id)),
          offerings: [plan.offering],
          more: [
            { key: 'programado', value: false },
            { key: 'reasonCodeRetencion', value: reason.motiveid },
            { key: 'reasonTextRetencion', value: reason.motivo },
            { key: 'PAYMENT_METHOD', value: 'EX' },
            { key: 'IS_EXTERNAL_FINANCING', value: 'false' },
          ],
        },
      ],
      more: [
        { key: 'customerTypeCode', value: 'R' },
        { key: 'customerSubTypeCode', value: 'RNU' },
        { key: 'APP_TRANSACTION_TYPE', value: 'CAPL_MOBILE_PRE_POST' },
      ],
    },
    { salesId: salesID, customer, product: line },
  );

/** Request to an adviser, for a line without a billing address. */
export const migrationByHand = ({ customer, line, plan, email }: Migration) => ({
  transactionType: 'MIGRATION',
  offerType: 'CAPL',
  originProductType: 'MOVIL',
  internalIdentifier: line.productID,
  customer: {
    nationalIdType: customer.documentType,
    nationalId: customer.documentNumber,
    email,
    phone: line.identifier,
  },
  product: { name: line.values?.name, originSystem: line.values?.originSystem },
  productOffering: {
    id: plan.offeringId,
    name: plan.productName,
    description: plan.offerDescription,
    amount: plan.amount ?? plan.price,
    gradeType: 'UP',
    bonos: (plan.bonos ?? [])
      .filter(({ bonoId, bonoDescription }) => bonoId && bonoDescription)
      .map(({ bonoId, bonoDescription }) => ({ bonoId, bonoDescription })),
  },
  additionalData: [{ key: 'Consentimiento de compartir datos', value: 'SI' }],
});
