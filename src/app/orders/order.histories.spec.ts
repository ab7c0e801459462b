import { HttpInterceptorFn } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { connect, failure, History, playHistories, reply, SentOrder } from '../../test-histories';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { LATE_ARRIVAL } from '../core/products/product.service';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { SendingService } from '../core/sending.service';
import { SalesTransactionEvent } from './event/sales-event';
import { lookUpFor } from './look-up';
import { hasArrived, isUnsent, OrderEnd, OrderService } from './order.service';

/**
 * A customer orders plans and add-ons, again and again, while answers get lost and orders arrive late. `playHistories`
 * explains how to play one of the histories again, or more of them.
 */
playHistories(200, async (history) => {
  const operator = new Operator(history);
  connect(operator.answer);
  const customer = new Customer(history, operator);
  for (let i = 0; i < 6; i++) {
    const purchase = await customer.orders();
    for (const [promise, isKept] of Object.entries(PROMISES)) assert(isKept(purchase), promise);
    customer.readsEnd(purchase);
  }
});

/** What the app promises to customers, and whether a purchase has kept it. */
const PROMISES: Readonly<Record<string, (purchase: Purchase) => boolean>> = {
  'Nothing is ordered twice unseen within a quarter of an hour.': ({ order, unseen }) =>
    !order ||
    !unseen.some(
      ({ arrivesAt, endedAt = Infinity }) =>
        arrivesAt < order.sentAt && order.sentAt < endedAt + LATE_ARRIVAL,
    ),

  'Nothing is called ordered that never arrived.': ({ end, unseen }) =>
    !hasArrived(end) ||
    unseen.some(({ code, arrivesAt }) => code === end.code && arrivesAt <= Date.now()),

  'The mail names the order that has arrived.': ({ end, unseen, mail }) =>
    !hasArrived(end) ||
    unseen.some(({ subject, code }) => code === end.code && mail === `${subject} ${code}`),

  'Nobody is kept from ordering while the operator can say what has arrived.': (purchase) =>
    hasArrived(purchase.end) || isUnsent(purchase.end) || purchase.hadTrouble,
};

/** How a purchase went. */
interface Purchase {
  end: OrderEnd;
  /** The order, if the app has sent one. */
  order?: Order;
  /** Orders of this kind of which the customer has not read that he has them, with the new one. */
  unseen: readonly Order[];
  /** Subject and code in the mail that has followed. */
  mail: string;
  /** True when the operator could not always say what had arrived. */
  hadTrouble: boolean;
}

/** A line takes one new plan at a time, but any number of add-ons. */
type Kind = 'plan' | 'add-on 1' | 'add-on 2';

interface Order extends SentOrder {
  kind: Kind;
  subject: string;
  code: string;
  /** Time at which the customer has read how it ended. */
  endedAt?: number;
}

/** Takes the orders, and lists those that have arrived. */
class Operator {
  readonly orders: Order[] = [];
  private sales = 0;
  /** Time until which the list fails to come. */
  troubleUntil = 0;

  constructor(private readonly history: History) {}

  readonly answer: HttpInterceptorFn = ({ url, body }) => {
    if (url.includes('/events')) return this.take(body as Order);
    if (url.includes('/restrictions')) return this.list();
    if (url.includes('/uniquecode')) return reply(() => ({ uniqueCode: `S${++this.sales}` }));
    return reply(() => ({ piJsonResp: '[{}]' })); // the customer's products
  };

  private take({ kind, subject, code }: Order) {
    const { answer$, ...order } = this.history.send(`The order for ${subject}, ${code},`, {
      taken: reply(() => ({ salesId: code })),
      empty: reply(() => null, 500, 201),
      refused: failure(this.history.pick(400, 500)),
    });
    this.orders.push({ ...order, kind, subject, code });
    return answer$;
  }

  private list() {
    const { history } = this;
    if (history.oneIn(20)) this.troubleUntil = Date.now() + history.pick(0, 60_000);
    if (Date.now() <= this.troubleUntil) return failure(history.pick(500, 504));
    const arrived = () => this.orders.filter(({ arrivesAt }) => arrivesAt <= Date.now());
    const entry = ({ kind, code }: Order) => ({ type: kind === 'plan' ? 3 : 4, uniqueCode: code });
    return reply(() => ({ orders: arrived().map(entry) }));
  }
}

const PRODUCT = { productID: 2, identifier: '7' } as SelectedProduct;
const CUSTOMER = { documentType: 'DNI', documentNumber: '1' } as CustomerModel;

/** Orders what he likes, and remembers what he has read. */
class Customer {
  private readonly orderService = TestBed.inject(OrderService);
  private readonly sending = TestBed.inject(SendingService);
  /** What he orders. Mostly he tries again when he has not got it. */
  private kind: Kind = 'plan';
  private triesAgain = false;
  private mail = '';

  constructor(
    private readonly history: History,
    private readonly operator: Operator,
  ) {
    TestBed.inject(CustomerService).setSelectedCustomer(CUSTOMER);
  }

  async orders(): Promise<Purchase> {
    const { history, operator } = this;
    await history.wait(history.pick(2, 2, 10, 60, 600));
    if (!this.triesAgain || history.oneIn(4)) {
      // the app shows no plans while a new one is under way
      const hasPlan = operator.orders.some(({ kind, isKnown }) => kind === 'plan' && isKnown);
      this.kind = history.pick(hasPlan ? 'add-on 1' : 'plan', 'add-on 1', 'add-on 2');
    }
    const { kind } = this;
    const subject = kind === 'plan' ? history.pick('plan 1', 'plan 2') : kind;
    const start = Date.now();
    const count = operator.orders.length;
    const end = await history.resultOf(this.sending.run(() => this.place(kind, subject)));
    const isUnderWay = 'inFlight' in end && end.inFlight;
    history.tell(`He orders ${subject}: ${isUnderWay ? `${end.code} is under way` : end.as}.`);
    return {
      end,
      order: operator.orders[count],
      unseen: operator.orders.filter((order) => order.kind === kind && !order.isKnown),
      mail: this.mail,
      hadTrouble: operator.troubleUntil >= start,
    };
  }

  readsEnd({ end, order, unseen }: Purchase): void {
    if (order) order.endedAt = Date.now();
    this.triesAgain = !hasArrived(end);
    if (hasArrived(end)) unseen.find(({ code }) => code === end.code)!.isKnown = true;
  }

  private place(kind: Kind, subject: string) {
    return this.orderService.place({
      subject,
      start: 'new sale',
      event: ({ salesID: code }) =>
        ({ salesId: code, kind, subject, code }) as unknown as SalesTransactionEvent,
      after: (code) => {
        this.mail = `${subject} ${code}`;
        return [];
      },
      lookUp:
        kind === 'plan'
          ? lookUpFor(PRODUCT, CUSTOMER, 'MIGRATION')
          : { restrictions: buildRestrictionRequest(PRODUCT, CUSTOMER, 'SVA') },
    });
  }
}
