import { CustomerModel } from '../../../core/customer/customer.service';
import { toLimaIso } from '../../../core/date-formats';
import { SelectedProduct } from '../../../core/products/product-records';
import { MailValue, OrderConfirmationEmail } from '../../../orders/after-sale/email.service';
import { dropMobileQuota, findInventoryProduct } from '../../../orders/event/inventory-product';
import { getSalesAction } from '../../../orders/event/sales-action';
import { salesEvent, SalesPair } from '../../../orders/event/sales-event';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';
import { MobileOffer } from '../mobile-offer';
import { orderMoment } from '../moment-text';
import type { MobileOrder } from './mobile-order.service';

/** Builds the order of another plan for a line. Fails when the inventory lacks the line, or the offer its offering. */
export function mobilePlanEvent(
  { customer, line, offer, email, reason }: MobileOrder,
  { salesID, responsePI }: PreSaleResults,
) {
  const { offering } = offer;
  const isSmaller = offer.typePlan === 'DOWN';
  const more: SalesPair[] = [{ key: 'PAYMENT_METHOD', value: 'EX' }];
  if (offering?.id !== line.values?.productOfferingId)
    more.push({ key: 'IS_EXTERNAL_FINANCING', value: 'false' });
  if (isSmaller && offer.forRetention)
    more.push(
      { key: 'reasonTextRetencion', value: reason.text },
      { key: 'reasonCodeRetencion', value: reason.id },
    );
  return salesEvent(
    {
      createdAt: toLimaIso(),
      isTechnologyChanged: 'internetTechnology' in line,
      services: [
        {
          name: 'MOBILE',
          action: getSalesAction('MIGRACION', 'jx1'),
          product: dropMobileQuota(findInventoryProduct(responsePI, line.values?.id)),
          offerings: [offering],
          note: isSmaller ? 'BAJA' : '',
          more,
        },
      ],
      contacts: isSmaller
        ? [
            { mediumType: 'telephone number', characteristic: { phoneNumber: line.identifier } },
            { mediumType: 'email address', characteristic: { emailAddress: email } },
          ]
        : [],
      more: [
        { key: 'customerTypeCode', value: 'R' },
        { key: 'customerSubTypeCode', value: 'RNU' },
        { key: 'APP_TRANSACTION_TYPE', value: 'CAPL_MOBILE_POST_POST' },
      ],
    },
    { salesId: salesID, customer, product: line },
  );
}

/** Request for the one plan that shows while the catalogue does not answer. An adviser makes the change. */
export const contingentRequest = (
  { documentType, documentNumber }: CustomerModel,
  line: SelectedProduct,
  offer: MobileOffer,
  email: string,
) => ({
  transactionType: 'MIGRATION',
  offerType: 'CAPL',
  internalIdentifier: line.productID,
  productType: offer.productType,
  originProductType: 'MOVIL',
  customer: {
    nationalIdType: documentType,
    nationalId: documentNumber,
    email,
    phone: line.identifier,
  },
  product: { name: line.values?.name, originSystem: line.values?.originSystem },
  productOffering: {
    id: offer.id,
    name: offer.name,
    description: offer.type,
    amount: offer.amount,
    gradeType: offer.typePlan,
    bonos: [{ bonoId: offer.bonoId, bonoDescription: offer.bonoMovilDescription }],
  },
  additionalData: [{ key: 'Consentimiento de compartir datos', value: 'SI' }],
});

/** Mail about an ordered plan change. `isRequest` means that the operator still has to confirm the change. */
export function planChangeMail(
  { customer, line, offer, email }: MobileOrder,
  code: string,
  isRequest: boolean,
): OrderConfirmationEmail {
  const isOpen = isRequest || offer.forRetention;
  const characterist: MailValue[] = [
    { name: 'user', value: customer.firstName },
    { name: 'identifier', value: code },
  ];
  if (!isOpen) {
    const price = offer.priceDscto ?? offer.productPriceWithTax;
    characterist.push(
      { name: 'plan', value: `${offer.simpleName} S/${price.toFixed(2)}` },
      { name: 'line', value: line.identifier.match(/.{1,3}/g)?.join(' ') },
      { name: 'date', value: orderMoment() },
    );
    const day = line.values?.cycleBilling;
    if (day) characterist.push({ name: 'cycle', value: `${day} de cada mes` });
    if (offer.typePlan === 'UP' && offer.bono)
      characterist.push({
        name: 'bono',
        value: `${offer.bonoMovilQuantity} x ${offer.bonoMovilExpiration}`,
      });
  }
  const ofChange = offer.typePlan === 'DOWN' ? '426066' : '426065';
  return { email, template: isOpen ? '426067' : ofChange, characterist };
}
