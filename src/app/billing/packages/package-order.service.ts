import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap, throwError } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { untilFound } from '../../core/api/until-found';
import { CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { Allowance, BalancesReply, BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService, PackageOrder } from '../../orders/external.service';
import { PackageFlowService } from './package-flow.service';
import { PickedPackage } from './package-records';

/** What came of a purchase; nothing was ordered where the balance is too small, or not known. */
export type PurchaseEnd =
  | 'bought'
  | 'refused'
  /** The order may have arrived all the same. */
  | 'unanswered'
  | 'balance unknown'
  | { balance: number };

type Balances = BalancesReply<Allowance>;
type Line = Pick<SelectedProduct, 'productID' | 'identifier'>;

/** Ends the work without an echo: the customer may try again at once. */
class NotBought extends Error {
  constructor(readonly end: PurchaseEnd) {
    super('not bought');
  }
}

/** Buys packages. A second tap joins the first, and an order goes on when its page is left. */
@Injectable({ providedIn: 'root' })
export class PackageOrderService {
  private readonly flow = inject(PackageFlowService);
  private readonly externalService = inject(ExternalService);
  private readonly balancesService = inject(BalancesService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly purchase = new Once<PurchaseEnd>();

  buy(item: PickedPackage, hasConsent: boolean): Observable<PurchaseEnd> {
    return this.purchase
      .run(
        () =>
          this.balancesBefore(item).pipe(
            switchMap((before) => this.order(item, before)),
            tap((order) => this.bought(item, order, hasConsent)),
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

  /** What the app knows serves, unless it would refuse by it: a balance can be filled elsewhere meanwhile. */
  private balancesBefore({ product, line, amount }: PickedPackage): Observable<Balances | null> {
    const asked = lineOf(product, line);
    const missing = (balances: Balances | null): PurchaseEnd | null => {
      if (!isPrepaidProduct(product)) return null;
      const balance = Number(balances?.prepaidBalance?.amount);
      if (Number.isNaN(balance)) return 'balance unknown';
      return balance < Number(amount) ? { balance } : null;
    };
    const known = this.balancesService.known<Allowance>(asked);
    if (known && !missing(known)) return of(known);
    return this.balancesService.ask<Allowance>(asked).pipe(
      catchError((error: unknown) => (isHandled(error) ? throwError(() => error) : of(null))),
      tap((balances) => {
        const end = missing(balances);
        if (end) throw new NotBought(end);
      }),
    );
  }

  private order(
    { product, line, paqueteId, billingMethod }: PickedPackage,
    before: Balances | null,
  ): Observable<Partial<PackageOrder>> {
    return this.externalService
      .generatePackageMobileProvision({
        ...this.customer,
        phone: line,
        idPaquete: paqueteId,
        lineType: billingMethod,
      })
      .pipe(
        map(({ body }) => {
          if (body?.responseCode === '0') return body.responseData ?? {};
          throw body?.responseCode
            ? new NotBought('refused')
            : new Error('The reply says nothing.');
        }),
        catchError((error: unknown) => {
          if (error instanceof NotBought) throw error;
          if (isRefusal(error)) throw new NotBought('refused');
          return this.lookedUp(lineOf(product, line), before, error);
        }),
      );
  }

  /** An order without an answer: the allowances tell whether the line has one package more. */
  private lookedUp(line: Line, before: Balances | null, error: unknown): Observable<object> {
    const found$ = before
      ? this.balancesService.ask<Allowance>(line).pipe(
          map((now) => (hasNewPackage(before, now) ? {} : undefined)),
          untilFound(),
        )
      : of(undefined);
    return (isHandled(error) ? throwError(() => error) : found$).pipe(
      map((found) => {
        if (!found) throw error;
        return found;
      }),
      catchError((other: unknown) => {
        this.forgetAnswers();
        throw isHandled(other) ? other : new NotBought('unanswered');
      }),
    );
  }

  private bought(item: PickedPackage, order: Partial<PackageOrder>, hasConsent: boolean): void {
    const { product } = item;
    this.productService.clearInfoServices(); // the home asks for balance and allowances again
    if (this.flow.picked === item) this.flow.bought = { item, order };
    if (isPrepaidProduct(product)) return;
    this.saveBD({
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

  /** Nobody knows what was bought: balance and packages are asked for before the next purchase. */
  private forgetAnswers(): void {
    this.productService.forgetAnswers();
    this.flow.begin();
  }

  /** The purchase stands, whatever comes of the record. */
  private saveBD(record: RegulatoryRequest): void {
    const log = (event: string) => void this.analytics.report({ firebase: event });
    this.externalService.getProvisionRegulatoryTransaction(record).subscribe({
      next: () => log('ok_save_bd_package'),
      error: () => log('error_save_bd_package'),
    });
  }
}

/** The back end has read the order and does not take it. Whatever else fails may have been bought. */
const isRefusal = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;

/** Of the bundle it is one of its lines. */
const lineOf = (product: SelectedProduct, line: string): Line =>
  product.phonesList?.find(({ identifier }) => identifier === line) ?? product;

/** Data that were used meanwhile do not count, nor does a package that has run out. */
function hasNewPackage(before: Balances, now: Balances): boolean {
  const packagesOf = ({ balances = [] }: Balances) =>
    balances
      .filter(({ group }) => group === 'Paquete')
      .map(({ name, maxValue }) => `${name} ${maxValue}`);
  const old = packagesOf(before);
  return packagesOf(now).some((one) => {
    const place = old.indexOf(one);
    if (place >= 0) old.splice(place, 1);
    return place < 0;
  });
}
