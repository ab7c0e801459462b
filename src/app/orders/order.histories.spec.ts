import { HttpInterceptorFn } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import {
  connect,
  failure,
  History,
  playHistories,
  Promises,
  reply,
  SentOrder,
} from '../../test-histories';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { SendingService } from '../core/sending.service';
import { SalesTransactionEvent } from './event/sales-event';
import { lookUpFor } from './look-up';
import { hasArrived, isUnsent, OrderEnd, OrderService } from './order.service';

/** A customer orders plans and add-ons for a line. `playHistories` explains how to read this test. */
playHistories(200, async (history) => {
  const customer = new Customer(history, new Operator(history));
  for (let i = 0; i < 6; i++) history.check(await customer.orders(), PROMISES);
});

const PROMISES: Promises<Purchase> = {
  // broken when an earlier order had arrived, the customer did not know, and the app has sent one more
  'Nobody orders twice by mistake.': ({ sent, untold }) =>
    !!sent && untold.some(({ arrivesAt }) => arrivesAt < sent.sentAt),

  'The app says "ordered" only of what has arrived.': ({ end, arrived }) =>
    hasArrived(end) && !arrived,

  'The mail names the order that has arrived.': ({ arrived, mail }) =>
    !!arrived && mail !== mailFor(arrived),

  'Everybody can order while the operator says what has arrived.': ({ end, hadTrouble }) =>
    !hasArrived(end) && !isUnsent(end) && !hadTrouble,
};

/** How a purchase went. */
interface Purchase {
  /** What the app says. */
  end: OrderEnd;
  /** The order that the app has sent, if any. */
  sent?: Order;
  /** All orders of this kind, with `sent`, of which the customer did not know that they have arrived. */
  untold: readonly Order[];
  /** The order that the app calls ordered, if it has arrived. */
  arrived?: Order;
  /** The last mail to the customer. */
  mail: string;
  /** True when the operator could not say what had arrived. */
  hadTrouble: boolean;
}

/** A line takes one new plan at a time, but any number of add-ons. */
type Kind = 'plan' | 'add-on 1' | 'add-on 2';

interface Order extends SentOrder {
  kind: Kind;
  subject: string;
  code: string;
}

const mailFor = ({ subject, code }: Pick<Order, 'subject' | 'code'>) => `${subject} ${code}`;

/** Takes the orders, and lists those that have arrived. */
class Operator {
  readonly orders: Order[] = [];
  private sales = 0;
  /** Time until which the list fails to come. */
  troubleUntil = 0;

  constructor(private readonly history: History) {
    connect(this.answer);
  }

  private readonly answer: HttpInterceptorFn = ({ url, body }) => {
    if (url.includes('/events')) return this.take(body as Order);
    if (url.includes('/restrictions')) return this.list();
    if (url.includes('/uniquecode')) return reply(() => ({ uniqueCode: `S${++this.sales}` }));
    return reply(() => ({ piJsonResp: '[{}]' })); // the customer's products
  };

  private take({ kind, subject, code }: Order) {
    const { answer$, ...order } = this.history.send({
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

/** Orders by chance. When he has not got it, he mostly tries again. */
class Customer {
  private readonly orderService = TestBed.inject(OrderService);
  private readonly sending = TestBed.inject(SendingService);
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
    await history.wait(history.pick(2, 2, 10, 60, 600, 3000));
    if (!this.triesAgain || history.oneIn(4)) this.kind = this.pickKind();
    const { kind } = this;
    const subject = kind === 'plan' ? history.pick('plan 1', 'plan 2') : kind;
    const start = Date.now();
    const count = operator.orders.length;

    history.tell(`The customer orders: ${subject}.`);
    const end = await history.resultOf(this.sending.run(() => this.place(kind, subject)));
    const isOrdered = hasArrived(end);
    const says = isOrdered ? `ordered, ${end.code}` : isUnsent(end) ? 'not ordered' : 'perhaps';
    history.tell(`  The app says: ${says}.`);

    const untold = operator.orders.filter((order) => order.kind === kind && !order.isKnown);
    const arrived = isOrdered
      ? untold.find(({ code, arrivesAt }) => code === end.code && arrivesAt <= Date.now())
      : undefined;
    if (arrived) arrived.isKnown = true;
    this.triesAgain = !isOrdered;
    const hadTrouble = operator.troubleUntil >= start;
    return { end, sent: operator.orders[count], untold, arrived, mail: this.mail, hadTrouble };
  }

  /** The app offers no plans while it knows that a new one is under way. */
  private pickKind(): Kind {
    const hasPlan = this.operator.orders.some(({ kind, isKnown }) => kind === 'plan' && isKnown);
    return this.history.pick(hasPlan ? 'add-on 1' : 'plan', 'add-on 1', 'add-on 2');
  }

  private place(kind: Kind, subject: string) {
    return this.orderService.place({
      subject,
      start: 'new sale',
      event: ({ salesID: code }) =>
        ({ salesId: code, kind, subject, code }) as unknown as SalesTransactionEvent,
      after: (code) => {
        this.mail = mailFor({ subject, code });
        return [];
      },
      lookUp:
        kind === 'plan'
          ? lookUpFor(PRODUCT, CUSTOMER, 'MIGRATION')
          : { restrictions: buildRestrictionRequest(PRODUCT, CUSTOMER, 'SVA') },
    });
  }
}
