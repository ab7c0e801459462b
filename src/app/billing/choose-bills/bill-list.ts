import { computed, inject, Injectable, signal } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  map,
  merge,
  Observable,
  of,
  skip,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { afterReturn } from '../../core/after-return';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { askedAgain } from '../../core/api/asked-again';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { whilePicked } from '../../core/last-pick';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isBundleWithOtherProducts,
  isMobileProduct,
  OriginSystems,
} from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { NetworkStatus } from '../../platform/network';
import { ScheduleDataService } from '../../shared/schedule-data.service';
import { BillRow, billRows, chosenTotal, startChoice, toggleBill } from '../bill-rows';
import { DebtsService } from '../entry/debts.service';
import { ReceiptMobileService } from '../entry/receipt-mobile.service';
import {
  AutomaticDebitState,
  SchedulePaymentService,
} from '../schedule-payment/schedule-payment.service';

/** Milliseconds within which most answers about the automatic debit arrive. */
const SOON = 3000;

/** The bills that a page shows, and which of them the customer has chosen. Each page has its own. */
@Injectable()
export class BillList {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly debtsService = inject(DebtsService);
  private readonly receiptMobileService = inject(ReceiptMobileService);
  private readonly schedulePaymentService = inject(SchedulePaymentService);
  private readonly scheduleDataService = inject(ScheduleDataService);
  private readonly analytics = inject(AnalyticsService);
  private readonly network = inject(NetworkStatus);
  private readonly created = performance.now();
  private isFirst = true;
  private readonly isDebitAsked = new BehaviorSubject(false);

  readonly product = signal<SelectedProduct | null>(null);
  /** Rows of the bills; null while the bills of another product are loaded. */
  readonly receipt = signal<readonly BillRow[] | null>(null);
  readonly montoTotal = computed(() => chosenTotal(this.receipt() ?? []));
  readonly automaticDebit = signal<AutomaticDebitState | null>(null);
  /** Emits once `automaticDebit` is up to date, or after a few seconds without an answer. */
  readonly debitKnown$ = merge(
    this.isDebitAsked.pipe(filter((isAsked) => !isAsked)),
    timer(SOON),
  ).pipe(take(1));
  readonly inprocess = computed(() => !!this.receipt()?.some(({ isReady }) => !isReady));
  /** True for products of QOST, the only back office where the customer chooses which bills to pay. */
  readonly canChoose = computed(() => this.product()?.originSystem === OriginSystems.QOST);
  readonly isBundleWithOthers = computed(
    () => !!this.product() && isBundleWithOtherProducts(this.product()!),
  );
  readonly isTechnologyDth = computed(() => {
    const product = this.product();
    const tv = product?.subProducts?.find(({ productType }) => productType === 'cableTv');
    return !this.canChoose() && !isMobileProduct(product) && tv?.serviceTechnology === 'DTH';
  });
  /** Bill that the customer tapped last; at first the oldest one. */
  receiptSelected: BillRow | null = null;
  /** Emits when no payment page has opened: a bill may have been paid elsewhere. */
  readonly paymentFailed = new Subject<void>();

  constructor() {
    // bills may have been paid in another app, and an automatic debit may have begun or failed
    afterReturn(() => {
      const product = this.product();
      const customer = this.customerService.selectedCustomer.current;
      if (!product || !customer) return EMPTY;
      const asked$ = merge(
        this.reloadIfPaid(product, customer),
        this.askForSchedule(this.receipt() ?? []),
      );
      return asked$.pipe(whilePicked(this.productService.picked$));
    }, this.paymentFailed);
  }

  /**
   * Builds the list now, and again whenever the product's debts have been loaded. `built` is called for each list, with
   * true for the first one of the page. Unknown debts are loaded first: after a payment, or when the page was opened by
   * its address. So are those that may have been paid in another app.
   */
  follow(built: (isFirst: boolean) => void): Observable<unknown> {
    const { picked$ } = this.productService;
    const another$ = picked$.pipe(
      distinctUntilChanged(),
      skip(1),
      tap(() => this.clear()),
    );
    const loaded$ = this.receiptMobileService.listReceiptObservable().pipe(map(() => true));
    const lists$ = loaded$.pipe(
      startWith(false),
      switchMap((isLoaded) => {
        this.clear();
        if ((!isLoaded && this.isUnknown()) || this.debtsService.isOld)
          return this.debtsService.getDebts({ isAsked: false });
        const rows = this.build();
        built(this.isFirst);
        this.reportLoad();
        return this.askForSchedule(rows).pipe(whilePicked(picked$));
      }),
    );
    return merge(another$, lists$).pipe(
      finalize(() => this.scheduleDataService.setShowCalendarValue(false)),
    );
  }

  /** Selects or deselects the bill that the customer has tapped. */
  changeSelectedReceipt(index: number): void {
    const rows = this.receipt();
    if (!rows || !this.canChoose()) return;
    this.receiptSelected = rows[index];
    this.tagManager('view', 'seleccionar deuda movil');
    this.receipt.set(toggleBill(rows, index));
  }

  tagManager(action: string, label: string, more?: GtmDimensions): void {
    void this.analytics.report({ gtm: ['pagos', action, label, more] });
  }

  setFirebaseDimensions(event: string, extras?: Readonly<Record<string, unknown>>): void {
    void this.analytics.report({ product: this.product(), firebaseBasic: [event, extras] });
  }

  /** Milliseconds since the page was made. */
  get age(): number {
    return performance.now() - this.created;
  }

  /** True when no bills are known. Even when none were owed, there may be one by now. */
  private isUnknown(): boolean {
    const product = this.productService.selectedProduct.current;
    return !!product && (!product.debts || this.debtsService.owesNothing);
  }

  /** Loads the bills again if one has been paid elsewhere. Else the list stays as it is. */
  private reloadIfPaid(product: SelectedProduct, customer: CustomerModel): Observable<unknown> {
    return this.receiptMobileService.unpaidBills(product, customer).pipe(
      filter((unpaid) => {
        const payable = this.receipt()?.filter(({ isReady }) => isReady);
        return !!payable?.some(({ payment }) => !unpaid.includes(payment.itemId));
      }),
      switchMap(() => this.debtsService.getDebts({ isAsked: false })),
    );
  }

  private reportLoad(): void {
    if (!this.isFirst) return;
    this.isFirst = false;
    const time = String(Math.round(this.age));
    void this.analytics.report({ gtm: ['tiempo de carga', 'Pagos paso 1', time] });
  }

  private clear(): void {
    this.receipt.set(null);
    this.automaticDebit.set(null);
    this.receiptSelected = null;
    this.scheduleDataService.setShowCalendarValue(false);
  }

  private build(): readonly BillRow[] {
    const product = this.productService.selectedProduct.current;
    this.product.set(product);
    this.setFirebaseDimensions('view_spinner_pagos', {
      tiempo_carga: this.receiptMobileService.loadTime(),
    });
    const rows = startChoice(billRows(product?.debts));
    this.receipt.set(rows);
    if (!rows.length) return rows;
    this.setFirebaseDimensions('view_enlistar_deuda_p1');
    this.changeSelectedReceipt(0);
    return rows;
  }

  /** Asks whether the bills are paid by automatic debit, and whether the header offers to schedule that. */
  private askForSchedule(rows: readonly BillRow[]): Observable<unknown> {
    const product = this.product();
    if (!product) return EMPTY;
    const { accountCode, identifier } = product;
    // the request says that bills are overdue, except for homes of the older back offices
    const tellsOverdue = isMobileProduct(product) || Array.isArray(product.debts);
    const hasOverdue = tellsOverdue && rows.some(({ isOverdue }) => isOverdue);
    const debit$ = rows.length
      ? this.schedulePaymentService
          .queryDebit(accountCode, rows[0].dueDate, identifier, hasOverdue)
          .pipe(
            askedAgain(this.network),
            filter((state) => Object.keys(state ?? {}).length > 0), // an empty answer does not tell of a debit
            tap({
              next: (state) => this.automaticDebit.set(state),
              subscribe: () => this.isDebitAsked.next(true),
              finalize: () => this.isDebitAsked.next(false),
            }),
          )
      : EMPTY;
    const flag$ = this.schedulePaymentService.getFlagSchedulePayment(product).pipe(
      tap((isOffered) => {
        if (isOffered === true) this.scheduleDataService.setShowCalendarValue(true);
      }),
    );
    // without an answer there is no notice, and no way to the schedule
    return merge(...[debit$, flag$].map((asked$) => asked$.pipe(catchError(() => of(null)))));
  }
}
