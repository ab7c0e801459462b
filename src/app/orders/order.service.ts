import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  defer,
  forkJoin,
  map,
  Observable,
  of,
  switchMap,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { ObservabilityService } from '../core/analytics/observability.service';
import { HandledError, isHandled } from '../core/api/handled-error';
import { isRefusal } from '../core/api/unanswered';
import { foundSince, orFound } from '../core/api/until-found';
import { MainRoutes } from '../core/constants/main-routes';
import { CustomerService } from '../core/customer/customer.service';
import { Once } from '../core/once';
import { ProductService } from '../core/products/product.service';
import { PendingOrder, RestrictionsRequest } from '../core/restrictions/restrictions';
import { ValidationRequestsService } from '../core/restrictions/validation-requests.service';
import { SessionEvents } from '../core/session/session-events';
import { SalesTransactionEvent } from './event/sales-event';
import { ExternalService } from './external.service';
import { PreSaleRecordService } from './pre-sale/pre-sale-record.service';
import { PreSaleResults } from './pre-sale/pre-sale-results';
import { InventoryProduct } from './sale-replies';
import { WorkOrder } from './work-order/work-order';

/**
 * How an order ends. "unanswered" means that its answer was lost. With `inFlight` the app has found the order at the
 * operator: the flow goes on as after "taken", and the customer sees that the order is under way. With `isUnknown` the
 * app could not find out whether the order was taken. Then the customer already sees a page about it, unless the flow
 * has set `tellsUnknown`.
 */
export type OrderEnd =
  | { as: 'taken'; code: string }
  | { as: 'failed'; step: OrderStep; error: unknown; isOldTech: boolean; salesId?: string }
  | InFlight
  | Unanswered;

interface InFlight {
  as: 'unanswered';
  inFlight: true;
  /** An earlier order was found in place of this one. It may be for another plan, or another day. */
  isEarlier?: true;
  code: string;
  error: unknown;
}

interface Unanswered {
  as: 'unanswered';
  inFlight: false;
  isUnknown: boolean;
  code: string;
  error: unknown;
}

const UNANSWERED = { as: 'unanswered', inFlight: false, code: '0' } as const;

/** True when the operator surely does not have the order, so that the customer may send it again. */
export const isUnsent = (end: OrderEnd): boolean =>
  !hasArrived(end) && !(end.as === 'unanswered' && end.isUnknown);

type Arrived = Extract<OrderEnd, { as: 'taken' } | { inFlight: true }>;

/** True when the operator has the order, whether or not its answer came. */
export const hasArrived = (end: OrderEnd): end is Arrived =>
  end.as === 'taken' || (end.as === 'unanswered' && end.inFlight);

export type OrderStep = 'inventory' | 'workOrder' | 'sale';

/** Fields that sales and all other requests have in common. */
interface AnyOrder {
  /** Plan, add-on, days or line of a bundle that the order is about. */
  subject: string;
  /** Records and mails that follow an order that was taken. The customer does not wait for them. */
  after?: (code: string) => readonly Observable<unknown>[];
  /** Search for the order after a lost answer. */
  lookUp: {
    restrictions: RestrictionsRequest;
    /**
     * Recognises the order when its code is not in the list. Without this function a sale is found by its code alone,
     * and any other request is taken for the first one in the list.
     */
    matches?: (order: PendingOrder) => boolean;
  };
  /** Set when the flow itself tells the customer that nobody knows whether the order was taken. */
  tellsUnknown?: true;
}

/** A sale, from the customer's inventory to the event that orders it. */
export interface SaleOrder extends AnyOrder {
  /**
   * Where the sale's id and the customer's inventory come from. "ready": both are in the record already. "new sale":
   * the service asks for both. "new record": the same, but in a new record, without the results of other flows. Without
   * `start` the service asks only for the inventory.
   */
  start?: 'ready' | 'new sale' | 'new record';
  /** Id of a new sale, where the flow has asked for it already. */
  salesID?: string;
  /** Results that the flow has loaded itself. The stored results, perhaps of another purchase, do not change. */
  found?: PreSaleResults;
  workOrder?: (record: PreSaleResults) => WorkOrder;
  event: (record: PreSaleResults) => SalesTransactionEvent;
}

/** Any other request to the operator, which needs only one call. */
export interface SentRequest extends AnyOrder {
  call: () => Observable<HttpResponse<{ uniqueCode?: string } | null>>;
}

/** Placeholder for the visit until it is booked. */
const BOOKED = { id: '-' };

/** Milliseconds after which a visit that got no answer is booked again. */
const PAUSE = 3000;
/** Milliseconds that the answer to the second booking may take. */
const PATIENCE = 30_000;

/** An order that was sent. Only a sale has a code from the start. */
interface Sent {
  order: AnyOrder;
  code?: string;
  /** Why it got no answer. */
  error?: unknown;
}

/** A technician may be booked, but nobody knows the visit's id, which the sale has to name. */
class UnknownVisit extends Error {}

/** Key of an order: a second tap joins the one that runs under the same key. */
const orderKey = ({ lookUp, subject }: AnyOrder) =>
  JSON.stringify([lookUp.restrictions.request, subject]);

/**
 * Key of a kind of order. A product has only one plan change, suspension or cancellation at a time, whichever plan or
 * day was chosen. Orders without `matches`, such as add-ons, are each a kind of their own.
 */
const kindKey = (order: AnyOrder) =>
  orderKey(order.lookUp.matches ? { ...order, subject: '' } : order);

/** Sends each confirmed order once. The order goes on when the customer leaves the page. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly externalService = inject(ExternalService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly preSale = inject(PreSaleRecordService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly nav = inject(NavController);
  private readonly running = new Once<OrderEnd>((end) => !hasArrived(end));
  /** Orders without an answer, by their kind, the last one first. The next order of that kind looks for them first. */
  private readonly missed = new Map<string, readonly Sent[]>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.missed.clear());
  }

  /** Never fails: the end says what happened. */
  place(order: SaleOrder): Observable<OrderEnd> {
    return this.once(order, () => {
      let step: OrderStep = 'inventory';
      let salesId: string | undefined;
      const { workOrder } = order;
      return this.prepare(order).pipe(
        tap((record) => {
          step = 'sale';
          // built once before a technician is booked: this throws when the order lacks something
          if (workOrder) order.event({ ...record, workOrder: BOOKED });
          step = 'workOrder';
        }),
        switchMap((record) => this.bookVisit(record, workOrder)),
        tap(() => (step = 'sale')),
        switchMap((record) => {
          const event = workOrder ? this.eventWithVisit(order, record) : order.event(record);
          salesId = event.salesId;
          this.preSale.useUp(record); // the next order begins with a new sale, however this one ends
          const sale = this.externalService.sales(event).pipe(
            map((reply) => {
              if (reply.status !== 200) throw new HttpErrorResponse({ status: reply.status });
              return reply.body?.salesId ?? event.salesId;
            }),
          );
          return this.endOf(sale, { order, code: event.salesId });
        }),
        catchError((error: unknown) =>
          of(
            error instanceof UnknownVisit
              ? this.tellIfUnknown({ ...UNANSWERED, isUnknown: true, error: error.cause }, order)
              : this.failed(step, error, salesId),
          ),
        ),
      );
    });
  }

  send(request: SentRequest): Observable<OrderEnd> {
    return this.once(request, () =>
      this.endOf(
        defer(request.call).pipe(map(({ body }) => body?.uniqueCode ?? '0')),
        { order: request }, // its code comes with the answer
      ).pipe(catchError((error: unknown) => of(this.failed('sale', error)))),
    );
  }

  /** Runs an order once. Looks first for earlier orders of its kind that got no answer: they may have arrived. */
  private once(order: AnyOrder, work: () => Observable<OrderEnd>): Observable<OrderEnd> {
    return this.running.run(() => {
      const missed = this.missedLike(order);
      const [last] = missed;
      if (!last) return work();
      return foundSince(this.lookFor(missed, last.error)).pipe(
        catchError((cause: unknown) => {
          const error = isHandled(cause) ? cause : last.error;
          return of<OrderEnd>({ ...UNANSWERED, isUnknown: true, error });
        }),
        switchMap((end) => (end ? of(this.conclude(end, last)) : work())),
      );
    }, orderKey(order));
  }

  private missedLike(order: AnyOrder): readonly Sent[] {
    return this.missed.get(kindKey(order)) ?? [];
  }

  private prepare({ start, salesID: known, found }: SaleOrder): Observable<PreSaleResults> {
    if (found) return of(found);
    if (start === 'ready') return defer(() => of(this.preSale.needed()));
    // read now: when the answers come, another product may be selected
    const record = start === 'new record' ? this.preSale.replace({}) : this.preSale.currentOrNew();
    const { documentType = '', documentNumber } =
      this.customerService.selectedCustomer.current ?? {};
    const inventory$ = this.externalService
      .getProductInventory({ documentType, documentNumber })
      .pipe(map((reply) => JSON.parse(reply?.piJsonResp ?? '') as InventoryProduct[]));
    if (!start)
      return inventory$.pipe(map((responsePI) => this.preSale.add({ responsePI }, record)));
    const salesID$ = known
      ? of(known)
      : this.externalService.getSalesID().pipe(map((sale) => sale?.uniqueCode));
    return forkJoin([salesID$, inventory$]).pipe(
      map(([salesID, responsePI]) => this.preSale.add({ salesID, responsePI }, record)),
    );
  }

  private bookVisit(
    record: PreSaleResults,
    workOrder: SaleOrder['workOrder'],
  ): Observable<PreSaleResults> {
    if (!workOrder) return of(record);
    // the second booking has the same correlation id, so the operator knows that it is the same visit
    const booked$ = this.externalService.workOrderManagment(workOrder(record));
    return booked$.pipe(
      catchError((error: unknown) => {
        if (isRefusal(error) || isHandled(error)) return throwError(() => error);
        return timer(PAUSE).pipe(
          switchMap(() => booked$),
          timeout(PATIENCE),
          catchError((again: unknown) => {
            if (isHandled(again)) throw again;
            throw new UnknownVisit('', { cause: error });
          }),
        );
      }),
      map(({ body }) => this.preSale.add({ workOrder: body ?? undefined }, record)),
    );
  }

  /** Builds the order after the booking. It could be built before, so a failure now means that the visit has no id. */
  private eventWithVisit(order: SaleOrder, record: PreSaleResults): SalesTransactionEvent {
    try {
      return order.event(record);
    } catch (cause) {
      throw new UnknownVisit('', { cause });
    }
  }

  private endOf(answer$: Observable<string>, sent: Sent): Observable<OrderEnd> {
    let isLookedFor = false;
    return answer$.pipe(
      map((code): OrderEnd => ({ as: 'taken', code })),
      orFound<OrderEnd>({
        find: (error) => {
          isLookedFor = true;
          return this.lookFor([sent], error);
        },
        lost: (isMissing, error) => ({ ...UNANSWERED, isUnknown: !isMissing, error }),
      }),
      catchError((error: unknown) => {
        if (!isLookedFor) throw error;
        return of<OrderEnd>({ ...UNANSWERED, isUnknown: true, error }); // the session has ended
      }),
      map((end) => this.conclude(end, sent)),
    );
  }

  private conclude(end: OrderEnd, sent: Sent): OrderEnd {
    this.productService.forgetAnswers();
    if (hasArrived(end)) return this.follow(end, sent);
    if (end.as === 'failed') return end;
    const { order } = sent;
    const missed = this.missedLike(order);
    if (!missed.includes(sent) && !isHandled(end.error))
      this.missed.set(kindKey(order), [{ ...sent, error: end.error }, ...missed]);
    return this.tellIfUnknown(end, order);
  }

  /** Sends the mail and the records of the order that has arrived: `sent`, or an earlier one that was found instead. */
  private follow(end: Arrived, sent: Sent): OrderEnd {
    const missed = this.missedLike(sent.order);
    const arrived = missed.find(({ code }) => code === end.code) ?? sent;
    const { order, code = end.code } = arrived;
    // an add-on can be ordered several times: the others may still arrive, and are recognised by their codes
    const others = order.lookUp.matches ? [] : missed.filter((one) => one.code && one !== arrived);
    this.missed.set(kindKey(order), others);
    // the order was taken, even if a record or a mail fails
    for (const record$ of order.after?.(code) ?? []) record$.subscribe({ error: () => undefined });
    const isEarlier = end.as === 'unanswered' && missed.includes(arrived);
    return isEarlier ? { ...end, isEarlier } : end;
  }

  /** Looks for orders of one kind. */
  private lookFor(sent: readonly Sent[], error: unknown): Observable<InFlight | undefined> {
    const { restrictions, matches } = sent[0].order.lookUp;
    const codes = sent.flatMap(({ code }) => code ?? []);
    const isOwn = ({ uniqueCode = '' }: PendingOrder) => codes.includes(uniqueCode);
    const isAlike = matches ?? (() => !codes.length);
    return this.validationRequests.validateAzureRestrictions(restrictions).pipe(
      map(({ orders }) => orders?.find(isOwn) ?? orders?.find(isAlike)),
      map((order) => {
        const code = order?.uniqueCode || codes[0] || '0';
        return order && { as: 'unanswered', inFlight: true, code, error };
      }),
    );
  }

  /**
   * Opens the page that says that an order may have been taken, so that no page of a flow offers to try again. Flows
   * that say so themselves set `tellsUnknown`.
   */
  private tellIfUnknown(end: Unanswered, { tellsUnknown }: AnyOrder): OrderEnd {
    if (!end.isUnknown || tellsUnknown || isHandled(end.error)) return end;
    this.observabilityService.recordError(end.error);
    void this.nav.navigateForward(MainRoutes.unknown_order, { replaceUrl: true });
    return { ...end, error: new HandledError('Nobody knows whether the order was taken.') };
  }

  private failed(step: OrderStep, error: unknown, salesId?: string): OrderEnd {
    // not a refusal: the app could not build the order
    if (!(error instanceof HttpErrorResponse) && !isHandled(error)) console.warn(error);
    const isOldTech =
      error instanceof HttpErrorResponse && this.validationRequests.isOldTech(error);
    return { as: 'failed', step, error, isOldTech, salesId };
  }
}
