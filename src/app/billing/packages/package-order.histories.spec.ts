import { HttpInterceptorFn } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { catchError, of, Subscription } from 'rxjs';
import {
  connect,
  failure,
  History,
  playHistories,
  Promises,
  reply,
  SentOrder,
} from '../../../test-histories';
import { Allowance, BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { StorageService } from '../../core/storage/storage.service';
import { PackageFlowService } from './package-flow.service';
import { PackageOrderService, PurchaseEnd } from './package-order.service';
import { PickedPackage } from './package-records';

/** A customer buys packages for one or two lines. `playHistories` explains how to read this test. */
playHistories(200, async (history) => {
  const customer = new Customer(history, new Operator(history));
  for (let i = 0; i < 8; i++) history.check(await customer.buysPackage(), PROMISES);
});

const HOUR = 3_600_000;

const PROMISES: Promises<Purchase> = {
  // broken when the balances showed an earlier package, the customer did not know, and the app has ordered one more
  'Nobody buys twice by mistake, within an hour after a lost answer.': (purchase) => {
    const { sent, untold, doubtedAt } = purchase;
    const isSoon = !!sent && sent.sentAt < doubtedAt + HOUR;
    return isSoon && untold.some(({ shownFrom }) => shownFrom < sent.sentAt);
  },

  'The app says "bought" only of what has arrived.': ({ end, arrived }) =>
    end === 'bought' && !arrived,

  'Who has seen on the home all that he has can buy.': (purchase) =>
    isKeptFromBuying(purchase) && purchase.hasSeenAll,

  'Who got an answer to each order of the last hour can buy.': (purchase) =>
    isKeptFromBuying(purchase) && purchase.doubtedAt + HOUR < purchase.begunAt,
};

/** How a purchase went. */
interface Purchase {
  /** What the app says. */
  end: PurchaseEnd | 'no network';
  /** The order that the app has sent, if any. */
  sent?: Order;
  /** All orders for this package and line, with `sent`, of which the customer did not know that they have arrived. */
  untold: readonly Order[];
  /** The last of these that has arrived. */
  arrived?: Order;
  /** Time at which the customer last read, before this purchase, that he may have the package; 0 when he never did. */
  doubtedAt: number;
  begunAt: number;
  /** True when the home had just shown all that the line has, and balances could be loaded since. */
  hasSeenAll: boolean;
}

/** True when the app has ordered nothing, and asks the customer to look on the home whether he has the package. */
const isKeptFromBuying = ({ end, sent }: Purchase) => end === 'unanswered' && !sent;

interface Order extends SentOrder {
  line: string;
  id: string;
  /** Time from which the balances show the package. */
  shownFrom: number;
}

/** Names of the allowances that each package brings. */
const ALLOWANCES: Readonly<Record<string, readonly string[]>> = {
  A: ['Datos'],
  B: ['Datos nocturnos', 'Minutos'],
  C: ['Mensajes'],
};

/** Takes the orders, and shows in the balances what has arrived. */
class Operator {
  readonly orders: Order[] = [];
  /** Time until which balances fail to come, or come late. */
  troubleUntil = 0;

  constructor(private readonly history: History) {
    connect(this.answer);
  }

  private readonly answer: HttpInterceptorFn = ({ url, body }) => {
    const { phone, idPaquete } = body as { phone: string; idPaquete: string };
    if (url.endsWith('/packagemobile')) return this.take(phone, idPaquete);
    if (url.endsWith('/balances')) return this.showBalances(phone);
    return reply(() => ({}));
  };

  /** Orders whose packages the balances of this line show now. */
  shownFor(line: string): Order[] {
    return this.orders.filter((one) => one.line === line && one.shownFrom <= Date.now());
  }

  private take(line: string, id: string) {
    const { answer$, ...order } = this.history.send({
      taken: reply(() => ({ responseCode: '0' })),
      empty: reply(() => null),
      refused: this.history.pick(
        failure(400),
        reply(() => ({ responseCode: '7' })),
      ),
    });
    const shownFrom = order.arrivesAt + this.history.pick(0, 0, 0, 4000);
    this.orders.push({ ...order, line, id, shownFrom });
    return answer$;
  }

  private showBalances(line: string) {
    const { history } = this;
    if (history.oneIn(20)) this.troubleUntil = Date.now() + history.pick(0, 60_000);
    const hasTrouble = Date.now() <= this.troubleUntil;
    if (hasTrouble && history.oneIn(2)) return failure(history.pick(500, 504));
    const balances = () =>
      this.shownFor(line).flatMap((order) =>
        ALLOWANCES[order.id].map((name) => ({
          group: 'Paquete',
          name,
          maxValue: 1,
          index: this.orders.indexOf(order),
        })),
      );
    return reply(
      () => ({ balances: balances(), prepaidBalance: { amount: 1000 } }),
      hasTrouble ? 6000 : 300,
    );
  }
}

/** Storage key that exists until the home has to load its cards again. */
const CARDS = 'infoServiceProductWidget';

/** Goes from the home to the packages and back, and remembers what he has read. */
class Customer {
  private readonly products = TestBed.inject(ProductService);
  private readonly balances = TestBed.inject(BalancesService);
  private readonly flow = TestBed.inject(PackageFlowService);
  private readonly packages = TestBed.inject(PackageOrderService);
  private readonly sending = TestBed.inject(SendingService);
  private readonly storage = TestBed.inject(StorageService);

  private readonly lines: readonly SelectedProduct[];
  private line!: SelectedProduct;
  /** Orders whose packages the home's card of balances shows; null while it has none to show. */
  private card: readonly Order[] | null = null;
  private loading?: Subscription;
  private isAtHome = false;
  /** True when he has read the card since his last purchase. */
  private hasLooked = false;
  /** Package that he buys. Mostly he tries again when he has not got it. */
  private id = 'A';
  private triesAgain = false;
  /** When he last read that he may have a package, by line and package. */
  private readonly doubts = new Map<string, number>();
  /** True when the end of his last purchase leads back to the catalogue. */
  private isNearCatalogue = false;

  constructor(
    private readonly history: History,
    private readonly operator: Operator,
  ) {
    const productID = history.pick(ProductTypes.PREPAGO, ProductTypes.POSTPAGO);
    this.lines = history
      .pick(['911111111'], ['911111111'], ['911111111', '922222222'])
      .map((identifier) => ({ productID, identifier }) as SelectedProduct);
    this.pickLine();
  }

  async buysPackage(): Promise<Purchase> {
    const { history, operator, flow } = this;
    if (history.oneIn(3)) await history.wait(history.pick(10, 60, 600, 1200, 3000));
    if (!this.isNearCatalogue || history.oneIn(2)) {
      if (history.oneIn(3)) this.pickLine();
      await this.looksAtHome(history.pick(0, 1, 5, 5, 20));
      if (history.oneIn(5)) await history.wait(2); // he goes by way of the store
      flow.begin();
    }
    if (!this.triesAgain || history.oneIn(4)) this.id = history.pick('A', 'B', 'C');
    const { id } = this;
    const line = this.line.identifier;
    const item = { product: this.line, line, paqueteId: id, amount: 3 } as PickedPackage;
    flow.picked = item;
    await history.wait(2);

    const start = Date.now();
    const count = operator.orders.length;
    const network = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(!history.oneIn(20));
    history.tell(`The customer buys ${id} for ${line}.`);
    const end = await history.resultOf(
      this.sending
        .run(() => this.packages.buy(item, true))
        .pipe(catchError(() => of('no network' as const))),
    );
    network.mockRestore();
    history.tell(`  The app says: ${JSON.stringify(end)}.`);

    const untold = operator.orders.filter(
      (order) => order.line === line && order.id === id && !order.isKnown,
    );
    const purchase = {
      end,
      sent: operator.orders[count],
      untold,
      arrived: untold.findLast(({ arrivesAt }) => arrivesAt <= Date.now()),
      doubtedAt: this.doubts.get(`${line} ${id}`) ?? 0,
      begunAt: start,
      hasSeenAll:
        this.hasLooked &&
        operator.troubleUntil < start &&
        operator.shownFor(line).every((order) => this.card?.includes(order)),
    };
    this.readEnd(purchase);
    return purchase;
  }

  private readEnd({ end, arrived }: Purchase): void {
    if (end === 'bought' && arrived) arrived.isKnown = true;
    if (end === 'unanswered') this.doubts.set(`${this.line.identifier} ${this.id}`, Date.now());
    this.triesAgain = end !== 'bought';
    this.hasLooked = false;
    this.isNearCatalogue = end === 'bought' || end === 'refused';
  }

  private pickLine(): void {
    const line = this.history.pick(...this.lines);
    if (line === this.line) return;
    this.line = line;
    this.products.clearInfoServices();
    this.products.setDataSelectedProduct(line);
  }

  /** The home keeps its card until an order or another line makes it load the balances again. */
  private async looksAtHome(seconds: number): Promise<void> {
    this.products.forgetUncertain();
    this.isAtHome = true;
    if (this.storage.getData(CARDS) === null) this.loadCard();
    else this.readCard();
    await this.history.wait(seconds);
    this.isAtHome = false;
    const packages = this.card?.map(({ id }) => id).join(', ') ?? 'no balances';
    this.history.tell(`The home shows ${packages || 'no package'}. He leaves after ${seconds} s.`);
  }

  private loadCard(): void {
    this.storage.setData(CARDS, '');
    this.card = null;
    this.loading?.unsubscribe();
    this.loading = this.balances.load<Allowance & { index: number }>(this.line).subscribe({
      next: ({ balances = [] }) => {
        const shown = new Set(balances.map(({ index }) => this.operator.orders[index]));
        this.card = [...shown];
        this.readCard();
      },
      error: () => this.storage.removeData(CARDS),
    });
  }

  private readCard(): void {
    if (!this.card || !this.isAtHome) return;
    this.balances.noteSeen(this.line);
    this.hasLooked = true;
    for (const order of this.card) order.isKnown = true;
  }
}
