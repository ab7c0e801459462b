import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerModel, CustomerService } from '../../../core/customer/customer.service';
import { nextBillingDate } from '../../../orders/after-sale/billing-dates';
import { EmailService, OrderConfirmationEmail } from '../../../orders/after-sale/email.service';
import { ExternalService } from '../../../orders/external.service';
import { OrderEnd, OrderService } from '../../../orders/order.service';
import { lookUpFor } from '../../../orders/look-up';
import { MobileOffer } from '../mobile-offer';
import { AskedPlan, AskedPlanService } from './asked-plan.service';

/** Number of the mail's template, by what comes with the new plan. */
function getCAPLMobileEmailTemplate({ bono, dscto }: Pick<MobileOffer, 'bono' | 'dscto'>) {
  if (bono) return dscto ? '356791' : '356787';
  return dscto ? '356793' : '356785';
}

export function changedPlanMail(
  { line, offer, request }: AskedPlan,
  { firstName }: Pick<CustomerModel, 'firstName'>,
  code: string,
): OrderConfirmationEmail {
  const { identifier, totalPriceWithTax, values } = line;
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

/** Sends a plan change that the customer has confirmed once more. */
@Injectable({ providedIn: 'root' })
export class ReconfirmationService {
  private readonly askedPlan = inject(AskedPlanService);
  private readonly orders = inject(OrderService);
  private readonly external = inject(ExternalService);
  private readonly emails = inject(EmailService);
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;

  order(asked: AskedPlan): Observable<OrderEnd> {
    const { line, request } = asked;
    const customer = this.selectedCustomer.current!;
    return this.orders.send({
      subject: String(asked.offer.offeringId),
      call: () => this.external.getProvisionRegulatoryTransaction(request),
      after: (code) => {
        this.askedPlan.forget();
        return [this.emails.generateEmail(changedPlanMail(asked, customer, code))];
      },
      lookUp: lookUpFor(line, customer, 'MIGRATION'),
    });
  }
}
