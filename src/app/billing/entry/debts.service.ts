import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import {
  catchError,
  EMPTY,
  filter,
  finalize,
  from,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  takeUntil,
  throwError,
} from 'rxjs';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { startHour } from '../../core/analytics/start-hour';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { whilePicked } from '../../core/last-pick';
import { MaintenanceCheckService } from '../../core/maintenance-check.service';
import { RouterService } from '../../core/navigation/router.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import {
  isBundleProduct,
  isMobileProduct,
  isPrepaidProduct,
} from '../../core/products/product-types';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { Phone, reloadApp } from '../../platform/phone';
import { BILLS_MISSING, BILLS_REFUSED } from '../addresses';
import { ProductDebts, ReceiptItem } from '../bill-records';
import {
  AppLocalOrigin,
  BillExits,
  InteractiveBillService,
} from '../read-bill/interactive-bill.service';
import { VerolisService } from '../read-bill/verolis.service';
import { billPage, debtsSource, UP_TO_DATE } from './debts-source';
import { Answer, ReceiptMobileService } from './receipt-mobile.service';

/** Number of the card by which the operator can close the payment of bills. */
const MAINTENANCE_WIDGET = 6;

/** Opens the page that shows what the selected product owes. */
@Injectable({ providedIn: 'root' })
export class DebtsService {
  private readonly router = inject(Router);
  private readonly goHome = goHome();
  private readonly guardedRouter = inject(RouterService);
  private readonly cover = coverBelowHeader();
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);
  private readonly receiptMobileService = inject(ReceiptMobileService);
  private readonly verolisService = inject(VerolisService);
  private readonly interactiveBill = inject(InteractiveBillService);
  private readonly analytics = inject(AnalyticsService);

  /** Emits true when a load begins, and false when it ends. */
  readonly loading = new Subject<boolean>();
  private readonly newLoad = new Subject<void>();
  /** True when the customer has been in another app since the debts were asked for, and may have paid there. */
  isOld = false;

  constructor() {
    inject(Phone).resume.subscribe(() => (this.isOld = true));
  }

  /**
   * Loads the debts and opens their page. `stays`: true when the current page shows the debts itself. `isAsked`: false
   * when the customer has not tapped to see them, as after a payment; reports count taps. `ifPaid` runs in place of the
   * page that says that nothing is owed.
   */
  getDebts({
    stays = false,
    isAsked = true,
    ifPaid,
  }: { stays?: boolean; isAsked?: boolean; ifPaid?: () => Promise<void> } = {}): Promise<void> {
    return this.loadAndOpen((product, customer) =>
      this.maintenanceCheck
        .tellIfClosed(product.productID, MAINTENANCE_WIDGET, 'Pago de recibos')
        .pipe(
          filter((isClosed) => !isClosed),
          switchMap(() => this.load(product, customer, isAsked)),
          switchMap((answer) =>
            ifPaid && this.owesNothing ? ifPaid() : this.show(answer, { stays, isAsked }),
          ),
        ),
    );
  }

  /** Opens the bill as the operator's web page draws it. */
  async openBill(): Promise<void> {
    await this.loadAndOpen((product, customer) => {
      this.attribution('interactiveBill');
      return this.load(product, customer).pipe(
        switchMap((answer) => {
          const isKnown = typeof answer === 'string' ? answer !== 'unanswered' : answer.debts;
          return isKnown ? this.viewReceiptDetail() : this.goTo([BILLS_MISSING]);
        }),
      );
    });
  }

  /**
   * Runs `on`, which loads the debts and opens their page, and covers the present page meanwhile. Ends early when
   * another load begins, another product is picked, or another page opens.
   */
  private async loadAndOpen(
    on: (product: SelectedProduct, customer: CustomerModel) => Observable<unknown>,
  ): Promise<void> {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    this.newLoad.next();
    if (!product || !customer) return;
    this.productService.isPendingServicesDebt.next(true);
    this.loading.next(true);
    const load$ = on(product, customer).pipe(
      whilePicked(this.productService.picked$),
      takeUntil(
        merge(this.newLoad, this.router.events.pipe(filter((e) => e instanceof NavigationStart))),
      ),
      catchError((error: unknown) => (isHandled(error) ? EMPTY : throwError(() => error))),
      finalize(() => {
        this.productService.isPendingServicesDebt.next(false);
        this.loading.next(false);
      }),
    );
    await this.cover(load$, { opacity: SEE_THROUGH }).forEach(() => undefined);
  }

  /** True when the back end has said that the selected product owes nothing. */
  get owesNothing(): boolean {
    const product = this.productService.selectedProduct.current;
    return !!product && billPage(product)[0] === UP_TO_DATE;
  }

  /** Opens the page for the debts. Loads them first when a payment has left them unknown. */
  getDebtsLink(): void {
    const product = this.productService.selectedProduct.current;
    if (product?.debts) this.goTo(billPage(product));
    else void this.getDebts({ isAsked: false });
  }

  /** Shows the bills of another product. The home later goes back to the product that was selected there. */
  async changeProduct(picked: ContractedProduct): Promise<void> {
    const current = this.productService.selectedProduct.current;
    if (isSameProduct(picked, current)) return;
    this.newLoad.next();
    this.productService.verifyProductDefault(true, current);
    this.productService.setDataSelectedProduct(picked);
    return isPrepaidProduct(picked) ? this.topUp() : this.getDebts();
  }

  /** Opens a top-up for a prepaid line that was picked on a page of bills. */
  async topUp(): Promise<void> {
    const topUp = [`/${MainRoutes.recharge}`];
    await this.guardedRouter.navigateValidatingSuspension(topUp, 'Recargar');
    // a suspended line cannot top up: its list of bills shows, and is empty
    if (this.productService.selectedProduct.current?.isSuspend)
      this.receiptMobileService.updateReceiptList();
  }

  private load(
    product: SelectedProduct,
    customer: CustomerModel,
    isAsked = true,
  ): Observable<Answer> {
    this.isOld = false; // not when the answer comes: the customer may pay in another app meanwhile
    return from(this.analytics.report(isAsked ? { gtm: startHour('Pagos') } : {})).pipe(
      switchMap(() => this.receiptMobileService.load(product, customer)),
    );
  }

  private show(
    answer: Answer,
    { stays, isAsked }: { stays: boolean; isAsked: boolean },
  ): Observable<unknown> {
    const failure = isAsked ? BILLS_REFUSED : BILLS_MISSING;
    if (typeof answer === 'string') return this.goTo([failure]);
    const { debts } = answer;
    if (Array.isArray(debts) && !debts.length) return this.goTo([UP_TO_DATE]);
    const product = this.productService.selectedProduct.current!;
    return from(isAsked ? this.reportDebts(product, !!debts) : of(null)).pipe(
      switchMap(() => {
        const page = debts ? billPage(product) : [failure];
        return debts && stays && page[0] !== UP_TO_DATE ? EMPTY : this.goTo(page);
      }),
    );
  }

  private async reportDebts(product: SelectedProduct, isKnown: boolean): Promise<void> {
    void this.analytics.report({ swrve: 'home_pagar', gtm: ['banner', 'view', 'monto a pagar'] });
    if (!isKnown) return void this.analytics.report({ gtm: ['Error', 'view', 'pagos'] });
    const dimension4 = customerType(product, true);
    await this.analytics.report({ gtm: ['Banner', 'click', 'Ver deuda', { dimension4 }] });
    if (billPage(product)[0] !== UP_TO_DATE) this.reportList(product);
  }

  private viewReceiptDetail(): Observable<unknown> {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current!;
    return from(
      this.analytics.report({
        swrve: 'home_ver_detalle_de_mi_recibo',
        gtm: ['banner', 'click', 'ver detalle de mi recibo'],
      }),
    ).pipe(
      switchMap(() => this.verolisService.addressOf(product, customer)),
      switchMap((url) =>
        url
          ? this.interactiveBill.open(url, this.billExits(product), this.isPassedThrough())
          : this.goTo([BILLS_MISSING]),
      ),
    );
  }

  /** What to do when the bill opens an address of the app. */
  private billExits(product: SelectedProduct): BillExits {
    const callbackPayment = `${AppLocalOrigin}/`;
    const callback = callbackPayment + MainRoutes.home;
    const leave = async () => {
      if (isBundleProduct(product)) return; // the page below shows again
      await this.goHome();
      reloadApp();
    };
    const pay = () => this.getDebtsLink();
    const exitTo = (address: string) =>
      address === callback ? leave : address === callbackPayment ? pay : undefined;
    return { callback, callbackPayment, exitTo };
  }

  /** True on pages of bills, payments and links, which the next page replaces. */
  private isPassedThrough(): boolean {
    return /\/(deeplink|receipt|summary\/payment)\b/.test(this.router.url);
  }

  /** Opens a page. It replaces the pages of bills that lead to it, so that back leads to the home. */
  private goTo(page: string[]): Observable<unknown> {
    if (page[0] === UP_TO_DATE)
      void this.analytics.report({ firebaseBasic: 'view_al_dia_pagos_p1' });
    const { url } = this.router;
    if (url === this.router.serializeUrl(this.router.createUrlTree(page))) {
      this.receiptMobileService.updateReceiptList();
      return EMPTY;
    }
    return from(this.router.navigate(page, { replaceUrl: this.isPassedThrough() }));
  }

  private reportList(product: SelectedProduct): void {
    const debts = product.debts as ProductDebts & ReceiptItem[];
    const isOfList = debtsSource(product) === 'list';
    const hasMany = ((isOfList ? debts : debts.invoiceList)?.length ?? 0) > 1;
    const isMobile = isMobileProduct(product);
    const isBundle = isBundleProduct(product) && !isOfList;
    const isUnconsolidated = String(debts.debtConsolidatorMode) === '1';
    let kind = hasMany ? '' : ' hogar';
    if (isMobile) kind = ' movil';
    else if (isBundle) kind = isUnconsolidated ? ' sin consolidar' : ' consolidada';
    const label = `Enlistar deuda${kind}${hasMany ? ' mas de 1 recibo' : ''}`;
    void this.analytics.report({ gtm: ['pageview', 'view', label] });
    if (isMobile || isBundle) this.attribution('debtListed');
  }

  private attribution(event: string): void {
    void this.analytics.report({ adjust: environment.adjustEventTokens[event] });
  }
}
