import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { ObservabilityService } from '../../../core/analytics/observability.service';
import { saleAttributes } from '../../../core/analytics/sale-attributes';
import { CustomerModel } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { acceptedNow } from '../../../core/terms.service';
import { EmailService } from '../../../orders/after-sale/email.service';
import { buildMigrationRegulatoryRequest } from '../../../orders/after-sale/regulatory-request';
import { ExternalService } from '../../../orders/external.service';
import { OrderEnd, OrderService } from '../../../orders/order.service';
import { lookUpFor } from '../../../orders/look-up';
import { ChosenMobileOffer } from '../mobile-offer';
import { TypeOffer } from '../offers/mobile-plans.service';
import { contingentRequest, mobilePlanEvent, planChangeMail } from './mobile-order';

/** A plan as the customer has confirmed it. */
export interface MobileOrder {
  customer: CustomerModel;
  line: SelectedProduct;
  offer: ChosenMobileOffer;
  typeOffer: TypeOffer;
  email: string;
  /** Reason for taking a smaller plan. */
  reason: { id: string; text: string };
}

/** Code and words for a failed order, on the stopper and in monitoring. */
export interface OrderFailure {
  code: string;
  desc: string;
}

const SPINNER = 'Spinner cambio de plan p2 p3';
/** Monitoring's name for the step that finds the sale id and the inventory. */
const PREPARATION = 'capl product inventory unicode';

/** Orders another plan for a line. */
@Injectable({ providedIn: 'root' })
export class MobileOrderService {
  private readonly orders = inject(OrderService);
  private readonly emailService = inject(EmailService);
  private readonly externalService = inject(ExternalService);
  private readonly observabilityService = inject(ObservabilityService);

  spinnerName(typeOffer: TypeOffer): string {
    return `${SPINNER}${typeOffer === 'acotada' ? ' ' : ''}${typeOffer}`;
  }

  /**
   * Sends the order: for the restricted plan as a request to an adviser, for a prepaid plan as a regulatory request,
   * and for every other plan as a sale.
   */
  order(order: MobileOrder): Observable<OrderEnd> {
    const { customer, line, offer, typeOffer } = order;
    const isByHand = typeOffer === 'acotada' || offer.isPrepaid;
    const start = performance.now();
    const measure = (action: string) => (error?: unknown) => {
      if (error) this.observabilityService.recordError(error);
      this.observabilityService.registerPageAction(action, performance.now() - start, error);
    };
    const mailed = measure('capl email');
    const after = (code: string) => [
      this.emailService
        .generateEmail(planChangeMail(order, code, isByHand))
        .pipe(tap({ next: () => mailed(), error: mailed })),
    ];
    const lookUp = lookUpFor(line, customer, 'MIGRATION');
    const subject = String(offer.offeringId);
    const end$ = isByHand
      ? this.orders.send({ subject, call: () => this.sent(order), after, lookUp })
      : this.orders.place({
          subject,
          start: 'new record',
          event: (record) => {
            measure(PREPARATION)();
            return mobilePlanEvent(order, record);
          },
          after,
          lookUp,
        });
    return end$.pipe(tap((end) => this.report(order, end, performance.now() - start)));
  }

  failureOf({ typeOffer, offer }: MobileOrder, end: OrderEnd): OrderFailure {
    if (typeOffer === 'acotada')
      return { code: 'PRT-0001', desc: 'Error consulta provisionConvergent' };
    if (offer.isPrepaid) return { code: 'RTR-0001', desc: 'Error regulatoryTransaction' };
    return end.as === 'failed' && end.step === 'inventory'
      ? { code: 'PIID-0001', desc: 'Error consulta salesid-pi' }
      : { code: 'TEV-0001', desc: 'Error consulta eventTransaccion' };
  }

  private sent({ customer, line, offer, typeOffer, email, reason }: MobileOrder) {
    if (typeOffer === 'acotada')
      return this.externalService.getProvisionContingent(
        contingentRequest(customer, line, offer, email),
      );
    return this.externalService.getProvisionRegulatoryTransaction(
      buildMigrationRegulatoryRequest(
        {
          motiveId: Number(reason.id),
          acceptanceContractDate: acceptedNow().at,
          email,
          destinyCodePS: String(offer.offeringId ?? ''),
          destinyName: offer.productName ?? '',
        },
        customer,
        line,
      ),
    );
  }

  private report({ offer, typeOffer }: MobileOrder, end: OrderEnd, time: number): void {
    const action = typeOffer === 'acotada' ? 'capl provision' : 'capl event';
    if (end.as !== 'taken') {
      const isPrepared = end.as !== 'failed' || end.step !== 'inventory';
      this.observabilityService.recordError(end.error);
      this.observabilityService.registerPageAction(
        isPrepared ? action : PREPARATION,
        time,
        end.error,
      );
      return;
    }
    this.observabilityService.registerPageAction(action, time);
    if (typeOffer === 'acotada') return;
    const sold = {
      name: offer.simpleName,
      type: offer.isPrepaid ? offer.productName : 'postpago',
      price: offer.isPrepaid ? 0 : offer.productPriceWithTax,
      sale: offer.typePlan,
    };
    this.observabilityService.addPageAction('purchase', saleAttributes(sold));
  }
}
