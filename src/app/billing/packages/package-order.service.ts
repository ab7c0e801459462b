import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap, throwError, timeout } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { isRefusal } from '../../core/api/unanswered';
import { foundSince, orFound } from '../../core/api/until-found';
import { CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { Allowance, BalancesReply, BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isPrepaidProduct } from '../../core/products/product-types';
import { LATE_ARRIVAL, ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService, PackageOrder, PackageOrderReply } from '../../orders/external.service';
import { PackageFlowService } from './package-flow.service';
import { balancesLine, PickedPackage } from './package-records';
import { RecentPackages } from './recent-packages';

/** How a purchase ended. With "balance unknown", or a balance that is too small, nothing was ordered. */
export type PurchaseEnd =
  | 'bought'
  | 'refused'
  /** The order got no answer: it may have arrived all the same. */
  | 'unanswered'
  | 'balance unknown'
  | { balance: number };

type Balances = BalancesReply<Allowance>;
/** Milliseconds within which most balances arrive. */
const SOON = 3000;
/**
 * Milliseconds for which an order is remembered: it may arrive late, and the home may show older balances for an hour
 * more. After a longer sleep the app loads them again.
 */
const REMEMBERED = LATE_ARRIVAL + 3_600_000;
/** Reply to an order that was taken. */
const BOUGHT: PackageOrderReply = { responseCode: '0' };

/** Ends a purchase without success. It is an error, so that `Once` lets the customer try again at once. */
class NotBought extends Error {
  constructor(readonly end: PurchaseEnd) {
    super('not bought');
  }
}

/** Buys packages. A second tap joins the running order, which goes on when the page is left. */
@Injectable({ providedIn: 'root' })
export class PackageOrderService {
  private readonly flow = inject(PackageFlowService);
  private readonly externalService = inject(ExternalService);
  private readonly balancesService = inject(BalancesService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly purchase = new Once<PurchaseEnd>();
  /** Packages that were recently ordered, by line. An order without an answer may still arrive. */
  private readonly recent = new Map<string, { packages: RecentPackages; until: number }>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.recent.clear());
  }

  buy(item: PickedPackage, hasConsent: boolean): Observable<PurchaseEnd> {
    return this.purchase
      .run(
        () =>
          this.hasArrivedSince(item).pipe(
            switchMap((hasArrived) =>
              hasArrived
                ? of({})
                : this.balancesBefore(item).pipe(switchMap((before) => this.order(item, before))),
            ),
            tap((order) => this.noteBought(item, order, hasConsent)),
            map((): PurchaseEnd => 'bought'),
          ),
        `${item.line} ${item.paqueteId}`,
      )
      .pipe(
        catchError((error: unknown) =>
          error instanceof NotBought ? of(error.end) : throwError(() => error),
        ),
      );
  }

  /**
   * True when this package was ordered before, without an answer, and has arrived since. If the home has shown it
   * already, the customer wants one more.
   */
  private hasArrivedSince(item: PickedPackage): Observable<boolean> {
    const { line, paqueteId } = item;
    const recent = this.recentOf(line);
    const seen = this.flow.takeBalancesSeen();
    if (seen) recent.noteSeen(seen);
    if (!recent.isMissing(paqueteId)) return of(false);
    if (!recent.canBeFound) return throwError(() => this.unsure());
    return foundSince(this.lookFor(item, recent)).pipe(
      catchError((error: unknown) => throwError(() => (isHandled(error) ? error : this.unsure()))),
      map((hasArrived) => {
        if (hasArrived === 'maybe') throw this.unsure();
        if (hasArrived) recent.noteEnd(paqueteId, true);
        return !!hasArrived;
      }),
    );
  }

  /** Asks for the balances, and whether they show the package. */
  private lookFor(
    { product, line, paqueteId }: PickedPackage,
    recent: RecentPackages,
  ): Observable<boolean | 'maybe'> {
    return this.balancesService
      .ask<Allowance>(balancesLine(product, line))
      .pipe(map((now) => recent.hasArrived(paqueteId, now)));
  }

  /** Packages that were recently ordered for this line. Each call lets the service remember them longer. */
  private recentOf(line: string): RecentPackages {
    const recent = this.recent.get(line);
    const packages = recent && Date.now() < recent.until ? recent.packages : new RecentPackages();
    this.recent.set(line, { packages, until: Date.now() + REMEMBERED });
    return packages;
  }

  /**
   * Balances before the order. Known ones are used, unless they are too small: the customer may have topped up
   * elsewhere.
   */
  private balancesBefore({ product, line, amount }: PickedPackage): Observable<Balances | null> {
    const asked = balancesLine(product, line);
    const isPrepaid = isPrepaidProduct(product);
    const obstacle = (balances: Balances | null): PurchaseEnd | null => {
      if (!isPrepaid) return null;
      const balance = Number(balances?.prepaidBalance?.amount);
      if (Number.isNaN(balance)) return 'balance unknown';
      return balance < Number(amount) ? { balance } : null;
    };
    const known = this.balancesService.known<Allowance>(asked);
    if (known && !obstacle(known)) return of(known);
    const balances$ = this.balancesService.ask<Allowance>(asked);
    // lines with a bill wait only briefly: their balances serve to find an order whose answer is lost
    return (isPrepaid ? balances$ : balances$.pipe(timeout(SOON))).pipe(
      catchError((error: unknown) => (isHandled(error) ? throwError(() => error) : of(null))),
      tap((balances) => {
        const end = obstacle(balances);
        if (!end) return;
        this.productService.forgetAnswers(); // the home has to load the balance again
        throw new NotBought(end);
      }),
    );
  }

  private order(item: PickedPackage, balances: Balances | null): Observable<Partial<PackageOrder>> {
    const { line, paqueteId, billingMethod } = item;
    const recent = this.recentOf(line);
    recent.noteOrder(paqueteId, balances);
    return this.externalService
      .generatePackageMobileProvision({
        ...this.customer,
        phone: line,
        idPaquete: paqueteId,
        lineType: billingMethod,
      })
      .pipe(
        tap({
          error: (error: unknown) => {
            // after a handled error the order was never sent
            if (isRefusal(error) || isHandled(error)) recent.noteEnd(paqueteId, false);
          },
        }),
        map(({ body }) => (body?.responseCode ? body : undefined)),
        orFound<PackageOrderReply>({
          find: recent.canBeFound
            ? () =>
                this.lookFor(item, recent).pipe(
                  map((hasArrived) => (hasArrived === true ? BOUGHT : undefined)),
                )
            : null,
          lost: () => {
            throw this.unsure();
          },
        }),
        map(({ responseCode, responseData }) => {
          const isBought = responseCode === BOUGHT.responseCode;
          recent.noteEnd(paqueteId, isBought);
          if (!isBought) throw this.refused();
          return responseData ?? {};
        }),
        catchError((error: unknown) => {
          throw isRefusal(error) ? this.refused() : error;
        }),
      );
  }

  private noteBought(item: PickedPackage, order: Partial<PackageOrder>, hasConsent: boolean): void {
    const { product } = item;
    this.productService.forgetAnswers(); // the home asks for balance and allowances again
    this.productService.expectBalances();
    if (this.flow.picked === item) this.flow.bought = { item, order };
    if (isPrepaidProduct(product)) return;
    this.saveBD(product, {
      transactionType: 'PURCHASE',
      offerType: 'PACKAGE',
      ...this.customer,
      originProductType: 'MOVIL',
      productID: product.productID,
      piValues: { publicId: item.line },
      destiny: {
        offerCodePS: item.paqueteId,
        name: item.name,
        totalPriceWithTax: String(item.amount),
      },
      additionalData: [{ key: 'consentToShareData', value: hasConsent ? 'Y' : 'N' }],
    });
  }

  private get customer() {
    const { documentNumber = '', documentType = '' } =
      this.customerService.selectedCustomer.current ?? {};
    return { documentNumber, documentType };
  }

  /** Ends a purchase that was refused. The balance may be spent: it loads again, so that the customer learns why. */
  private refused(): NotBought {
    this.productService.forgetAnswers();
    return new NotBought('refused');
  }

  /** Ends a purchase that may have arrived: balance and packages load again, so that the customer can look. */
  private unsure(): NotBought {
    this.productService.expectChange();
    this.flow.begin();
    return new NotBought('unanswered');
  }

  /** Sends a record of the purchase to the back end. The purchase counts even when this fails. */
  private saveBD(product: SelectedProduct, record: RegulatoryRequest): void {
    const log = (event: string) => void this.analytics.report({ product, firebaseBasic: event });
    this.externalService.getProvisionRegulatoryTransaction(record, 'tell').subscribe({
      next: () => log('ok_save_bd_package'),
      error: () => log('error_save_bd_package'),
    });
  }
}
