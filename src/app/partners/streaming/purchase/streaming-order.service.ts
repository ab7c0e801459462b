import { inject, Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';
import { BiometricResponse } from '../../../auth/biometric-records';
import { CustomerService } from '../../../core/customer/customer.service';
import { Once } from '../../../core/once';
import { productKey } from '../../../core/products/product.service';
import { buildRestrictionRequest } from '../../../core/restrictions/restrictions';
import { SessionEvents } from '../../../core/session/session-events';
import { hasArrived, isUnsent, OrderService } from '../../../orders/order.service';
import { LastSaleService } from '../last-sale.service';
import { canBeAdded, isFreeSession, StreamingOffer } from '../streaming-offer';
import { purchaseEvent } from './purchase-event';

/** Milliseconds that a sale may take to turn up in the searches. */
const LAG = 5 * 60_000;

export interface StreamingOrderEnd {
  /** Offer that was ordered. It may not be the tapped one: a tap during a running order joins that order. */
  offer: StreamingOffer;
  isTaken: boolean;
  /** True when it is unknown whether the operator has the order. */
  isUnknown?: boolean;
  error?: unknown;
}

/** Orders a streaming offer for its line, and never a second one while the first is on its way. */
@Injectable({ providedIn: 'root' })
export class StreamingOrderService {
  private readonly orders = inject(OrderService);
  private readonly customerService = inject(CustomerService);
  private readonly lastSale = inject(LastSaleService);
  private readonly running = new Once<StreamingOrderEnd>(({ isTaken }) => !isTaken);
  /** Last order of each line, and the time at which the operator took it. */
  private readonly taken = new Map<string, { offer: StreamingOffer; at: number }>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.taken.clear());
  }

  order(
    offer: StreamingOffer,
    responseBiometrics?: BiometricResponse | null,
  ): Observable<StreamingOrderEnd> {
    const line = productKey(offer.line!);
    const earlier = this.taken.get(line);
    // the search that has found this offer may not have listed the last order yet
    const isNewer = earlier && earlier.at + LAG > (offer.found?.at ?? 0);
    if (isNewer && !canBeAdded(offer, earlier.offer))
      return of({ offer: earlier.offer, isTaken: true });
    return this.running.run(() => this.place(offer, responseBiometrics), line);
  }

  private place(
    offer: StreamingOffer,
    responseBiometrics?: BiometricResponse | null,
  ): Observable<StreamingOrderEnd> {
    const product = offer.line!;
    const customer = this.customerService.selectedCustomer.current!;
    let salesId = '';
    return this.orders
      .place({
        subject: String(offer.offeringId),
        // the identity check has opened the sale already
        start: responseBiometrics?.salesId ? undefined : 'new sale',
        event: (record) => {
          const event = purchaseEvent({
            record,
            customer,
            product,
            offer,
            responseBiometrics,
          });
          ({ salesId } = event);
          return event;
        },
        lookUp: { restrictions: buildRestrictionRequest(product, customer, 'otherSva') },
        tellsUnknown: true,
      })
      .pipe(
        map((end) => {
          const isTaken = hasArrived(end);
          const isUnknown = !isTaken && !isUnsent(end);
          if (isTaken) {
            offer.salesId = salesId ||= end.code; // an earlier order was found in place of this one
            this.taken.set(productKey(product), { offer, at: Date.now() });
          }
          // an order without an answer is kept too: it may turn up in the next search
          if (end.as !== 'failed')
            this.lastSale.keep({ salesId, isBenefits: isFreeSession(offer), offer });
          return { offer, isTaken, isUnknown, error: 'error' in end ? end.error : undefined };
        }),
      );
  }
}
