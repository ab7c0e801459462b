import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap, throwError } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { isRefusal } from '../../core/api/unanswered';
import { orFound } from '../../core/api/until-found';
import { CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { Allowance, BalancesReply, BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService, PackageOrder, PackageOrderReply } from '../../orders/external.service';
import { PackageFlowService } from './package-flow.service';
import { balancesLine, PickedPackage } from './package-records';

/** How a purchase ended. With "balance unknown", or a balance that is too small, nothing was ordered. */
export type PurchaseEnd =
  | 'bought'
  | 'refused'
  /** The order got no answer: it may have arrived all the same. */
  | 'unanswered'
  | 'balance unknown'
  | { balance: number };

/** Milliseconds for which the customer is asked to look on the home before he buys the same package again. */
const DOUBT = 3_600_000;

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
  /** When the customer last read that he may have a package, in milliseconds since 1970, by line and package. */
  private readonly doubted = new Map<string, number>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.doubted.clear());
  }

  buy(item: PickedPackage, hasConsent: boolean): Observable<PurchaseEnd> {
    return this.purchase
      .run(
        () =>
          this.checkDoubt(item).pipe(
            switchMap(() => this.checkBalance(item)),
            switchMap(() => this.order(item)),
            tap((order) => this.noteBought(item, order, hasConsent)),
            map((): PurchaseEnd => 'bought'),
          ),
        nameOf(item),
      )
      .pipe(
        catchError((error: unknown) =>
          error instanceof NotBought ? of(error.end) : throwError(() => error),
        ),
      );
  }

  /** Fails when the line may have this package already, and the home has not yet shown all its packages. */
  private checkDoubt(item: PickedPackage): Observable<unknown> {
    const doubtedAt = this.doubted.get(nameOf(item)) ?? 0;
    if (Date.now() > doubtedAt + DOUBT) return of(null);
    const asked = balancesLine(item.product, item.line);
    const seen = this.balancesService.seenSince<Allowance>(asked, doubtedAt);
    if (!seen) return throwError(() => this.unsure(item));
    return this.balancesService.ask<Allowance>(asked).pipe(
      catchError((error: unknown) =>
        throwError(() => (isHandled(error) ? error : this.unsure(item))),
      ),
      tap((balances) => {
        if (packagesIn(balances) !== packagesIn(seen)) throw this.unsure(item);
      }),
    );
  }

  /**
   * Fails when the balance does not pay the package. A known balance that is too small is asked for again: the customer
   * may have topped up elsewhere.
   */
  private checkBalance({ product, line, amount }: PickedPackage): Observable<unknown> {
    if (!isPrepaidProduct(product)) return of(null);
    const obstacle = (balances: BalancesReply<unknown> | null): PurchaseEnd | null => {
      const balance = Number(balances?.prepaidBalance?.amount);
      if (Number.isNaN(balance)) return 'balance unknown';
      return balance < Number(amount) ? { balance } : null;
    };
    const asked = balancesLine(product, line);
    if (!obstacle(this.balancesService.known(asked))) return of(null);
    return this.balancesService.ask(asked).pipe(
      catchError((error: unknown) => (isHandled(error) ? throwError(() => error) : of(null))),
      tap((balances) => {
        const end = obstacle(balances);
        if (!end) return;
        this.productService.forgetAnswers(); // the home has to load the balance again
        throw new NotBought(end);
      }),
    );
  }

  private order(item: PickedPackage): Observable<Partial<PackageOrder>> {
    return this.externalService
      .generatePackageMobileProvision({
        ...this.customer,
        phone: item.line,
        idPaquete: item.paqueteId,
        lineType: item.billingMethod,
      })
      .pipe(
        map(({ body }) => (body?.responseCode ? body : undefined)),
        orFound<PackageOrderReply>({
          find: null, // balances do not name the packages: the customer looks on the home
          lost: () => {
            throw this.unsure(item);
          },
        }),
        map(({ responseCode, responseData }) => {
          if (responseCode !== '0') throw this.refused();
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
  private unsure(item: PickedPackage): NotBought {
    this.doubted.set(nameOf(item), Date.now());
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

const nameOf = ({ line, paqueteId }: PickedPackage) => `${line} ${paqueteId}`;

/** The packages in these balances, as text. It does not change when their data are used. */
const packagesIn = ({ balances = [] }: BalancesReply<Allowance>) =>
  balances
    .filter(({ group }) => group === 'Paquete')
    .map(({ name, maxValue }) => `${name} ${maxValue}`)
    .sort()
    .join();
