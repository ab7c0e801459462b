import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { StorageService } from '../../core/storage/storage.service';
import { nextBillingDate } from '../../orders/after-sale/billing-dates';
import { EmailService, OrderConfirmationEmail } from '../../orders/after-sale/email.service';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService } from '../../orders/external.service';
import { OrderEnd, OrderService } from '../../orders/order.service';
import { MobileOffer } from './mobile-offer';

const OFFER = 'infoSelectedOfferCapl';
const REQUEST = 'infoRequest';

/** A plan that is to be asked about once more, and the request for it. */
export interface AskedPlan {
  offer: MobileOffer & { penalty?: boolean };
  request: RegulatoryRequest;
}

/** By what comes with the new plan. */
export function getCAPLMobileEmailTemplate({ bono, dscto }: Pick<MobileOffer, 'bono' | 'dscto'>) {
  if (bono) return dscto ? '356791' : '356787';
  return dscto ? '356793' : '356785';
}

export function changedPlanMail(
  { offer, request }: AskedPlan,
  { firstName }: Pick<CustomerModel, 'firstName'>,
  { identifier, totalPriceWithTax, values }: SelectedProduct,
  code: string,
): OrderConfirmationEmail {
  const soles = (price: unknown) => `S/${Number(price).toFixed(2)}`;
  return {
    email: request.contactEmail ?? '',
    template: getCAPLMobileEmailTemplate(offer),
    characterist: [
      { name: 'user', value: firstName },
      { name: 'cellPhone', value: identifier.match(/.{1,3}/g)?.join('-') },
      { name: 'atentionCode', value: code },
      { name: 'actualPlan', value: soles(totalPriceWithTax) },
      { name: 'newPlan', value: soles(offer.productPriceWithTax) },
      { name: 'initialDate', value: nextBillingDate(values?.cycleBilling) },
      ...(offer.dscto ? [{ name: 'discount', value: offer.dsctoDescription }] : []),
      ...(offer.bono
        ? [
            {
              name: 'bono',
              value: `${offer.bonoMovilQuantity} adicionales por ${offer.bonoMovilExpiration}`,
            },
          ]
        : []),
    ],
  };
}

/** Holds a plan change back until the customer has confirmed it once more, and sends it then. */
@Injectable({ providedIn: 'root' })
export class ReconfirmationService {
  private readonly storage = inject(StorageService);
  private readonly orders = inject(OrderService);
  private readonly external = inject(ExternalService);
  private readonly emails = inject(EmailService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;

  /** Only for the line that it was asked for. */
  get asked(): AskedPlan | null {
    const offer = this.storage.getJsonData<MobileOffer>(OFFER, 'record');
    const request = this.storage.getJsonData<RegulatoryRequest>(REQUEST, 'record');
    const line = this.selectedProduct.current?.identifier;
    return offer && request && line && request.identifierNumber === line
      ? { offer, request }
      : null;
  }

  order(asked: AskedPlan): Observable<OrderEnd> {
    const line = this.selectedProduct.current!;
    const customer = this.selectedCustomer.current!;
    return this.orders.send({
      call: () => this.external.getProvisionRegulatoryTransaction(asked.request),
      after: (code) => {
        this.storage.removeData(OFFER);
        this.storage.removeData(REQUEST);
        return [this.emails.generateEmail(changedPlanMail(asked, customer, line, code))];
      },
      lookUp: {
        restrictions: buildRestrictionRequest(line, customer, 'MIGRATION'),
        isIt: ({ type }) => Number(type) === 3,
      },
    });
  }
}
