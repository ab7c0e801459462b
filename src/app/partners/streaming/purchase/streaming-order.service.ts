import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { BiometricResponse } from '../../../auth/biometric-records';
import { CustomerService } from '../../../core/customer/customer.service';
import { Once } from '../../../core/once';
import { SelectedProduct } from '../../../core/products/product-records';
import { productKey } from '../../../core/products/product.service';
import { buildRestrictionRequest } from '../../../core/restrictions/restrictions';
import { SessionEvents } from '../../../core/session/session-events';
import { hasArrived, isUnsent, OrderService } from '../../../orders/order.service';
import { EntryDecisionService } from '../entry/entry-decision.service';
import { LastSaleService } from '../last-sale.service';
import { StreamingOffersService } from '../offers/streaming-offers.service';
import { streamingSales } from '../sale-in-flight';
import { canBeAdded, isFreeSession, StreamingOffer } from '../streaming-offer';
import { purchaseEvent } from './purchase-event';

/** Milliseconds that a sale may take to turn up in the searches. */
const LAG = 5 * 60_000;
/**
 * Milliseconds for which an offer counts as up to date. Later on, somebody else in the home may have bought another
 * one.
 */
const FRESH = 60_000;

export interface StreamingOrderEnd {
  /** Offer that was ordered. It may not be the tapped one: a tap during a running order joins that order. */
  offer: StreamingOffer;
  isTaken: boolean;
  /** True when it is unknown whether the operator has the order. */
  isUnknown?: boolean;
  /** True when nothing was ordered, because somebody has bought `offer` meanwhile. */
  isHeld?: boolean;
  error?: unknown;
}

/** Orders a streaming offer for its line, and never a second one while the first is on its way. */
@Injectable({ providedIn: 'root' })
export class StreamingOrderService {
  private readonly orders = inject(OrderService);
  private readonly customerService = inject(CustomerService);
  private readonly lastSale = inject(LastSaleService);
  private readonly offers = inject(StreamingOffersService);
  private readonly decision = inject(EntryDecisionService);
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
    const product = offer.line!;
    const line = productKey(product);
    // the offers are older than the last order when the customer has left the page during that order
    const earlier = this.taken.get(line);
    const isKnown = earlier && earlier.at + LAG > (offer.found?.at ?? 0);
    const bought = offer.salesId
      ? offer
      : isKnown && !canBeAdded(offer, earlier.offer)
        ? earlier.offer
        : null;
    if (bought) return of({ offer: bought, isTaken: true });
    return this.running.run(
      () =>
        this.boughtMeanwhile(product, offer).pipe(
          switchMap((held) =>
            held
              ? of({ offer: held, isTaken: false, isHeld: true })
              : this.place(product, offer, responseBiometrics),
          ),
          map((end) => {
            if (end.isTaken) this.taken.set(line, { offer, at: Date.now() });
            return end;
          }),
          // the order was never sent
          catchError((error: unknown) => of({ offer, isTaken: false, error })),
        ),
      line,
    );
  }

  /** Offer that the line has meanwhile and that rules out `offer`; null when the customer can still buy `offer`. */
  private boughtMeanwhile(
    line: SelectedProduct,
    offer: StreamingOffer,
  ): Observable<StreamingOffer | null> {
    const { at: askedAt = 0, offers = [] } = offer.found ?? {};
    const at = Date.now();
    if (at - askedAt < FRESH) return of(null);
    return this.offers.recentSales().pipe(
      map((sales) => {
        offer.found = { offers, sales: streamingSales(sales, line), at };
        const decided = this.decision.decide({ ...offer }, null);
        return decided.isFromMotor ? null : decided;
      }),
    );
  }

  private place(
    product: SelectedProduct,
    offer: StreamingOffer,
    responseBiometrics?: BiometricResponse | null,
  ): Observable<StreamingOrderEnd> {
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
          if (isTaken) offer.salesId = salesId ||= end.code; // an earlier order was found in place of this one
          const { documentNumber } = this.customerService.selectedCustomer.current ?? {};
          const isStillHere = documentNumber === customer.documentNumber;
          // an order without an answer is kept too: it may turn up in the next search
          if (end.as !== 'failed' && isStillHere)
            this.lastSale.keep({ salesId, isBenefits: isFreeSession(offer), offer });
          return { offer, isTaken, isUnknown, error: 'error' in end ? end.error : undefined };
        }),
      );
  }
}
