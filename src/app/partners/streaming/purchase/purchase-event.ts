import { BiometricResponse } from '../../../auth/biometric-records';
import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { isMobileProduct } from '../../../core/products/product-types';
import { networkFacts } from '../../../orders/catalogue/network-facts';
import { findInventoryProduct } from '../../../orders/event/inventory-product';
import { getSalesAction } from '../../../orders/event/sales-action';
import { salesEvent } from '../../../orders/event/sales-event';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';
import { StreamingOffer } from '../streaming-offer';

export interface StreamingSale {
  record: PreSaleResults;
  customer: CustomerModel;
  product: SelectedProduct;
  offer: StreamingOffer;
  /** Result of the identity check, where one was needed. */
  responseBiometrics?: BiometricResponse | null;
}

/** Event that orders a streaming offer. */
export function purchaseEvent(sale: StreamingSale) {
  const { record, customer, product, offer, responseBiometrics: check } = sale;
  const { responseServiceAvailability: serviceAvailability, responsePI, salesID } = record;
  const { networkTechnology } = networkFacts(serviceAvailability, { stopsEarly: true });
  const { email: emailAddress } = customer;
  return salesEvent(
    {
      createdAt: new Date().toISOString(),
      channel: 'DLC',
      productType: isMobileProduct(product) ? 'WIRELESS' : 'WIRELINE',
      isTechnologyChanged: networkTechnology !== product.internetTechnology,
      contacts: [{ mediumType: 'email address', characteristic: { emailAddress } }],
      services: [
        {
          name: 'LINEA FIJA',
          action: getSalesAction('SVA'),
          product: findInventoryProduct(responsePI, product.values?.id),
          offerings: [offer.offering],
          serviceAvailability,
          isAddOn: true,
        },
      ],
      more: [
        { key: 'customerTypeCode', value: '' },
        { key: 'customerSubTypeCode', value: '' },
        {
          key: 'APP_TRANSACTION_TYPE',
          value: `SVA_ADD_ZUNFO_${offer.isBenefits ? '' : 'NO_'}BONIFICADO`,
        },
        { key: 'ID_SIGNAL', value: 'sir001' },
        ...(check
          ? [
              { key: 'traceId', value: check.traceId },
              { key: 'biometricID', value: check.biometricId },
              { key: 'biometricSuccessful', value: check.isSuccess },
            ]
          : []),
      ],
    },
    { salesId: check?.salesId ?? salesID, customer, product },
  );
}
