import { computed, inject, Injectable, signal } from '@angular/core';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  finalize,
  map,
  merge,
  Observable,
  of,
  skip,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { whilePicked } from '../../core/last-pick';
import { SelectedProduct } from '../../core/products/product-records';
import {
  isBundleWithOtherProducts,
  isMobileProduct,
  OriginSystems,
} from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ScheduleDataService } from '../../shared/schedule-data.service';
import { BillRow, billRows, reset, toggle, total } from '../bill-rows';
import { DebtsService } from '../entry/debts.service';
import { ReceiptMobileService } from '../entry/receipt-mobile.service';
import {
  AutomaticDebitState,
  SchedulePaymentService,
} from '../schedule-payment/schedule-payment.service';

/** The bills that a page shows, and which of them the customer has chosen. Each page has its own. */
@Injectable()
export class BillList {
  private readonly productService = inject(ProductService);
  private readonly debtsService = inject(DebtsService);
  private readonly receiptMobileService = inject(ReceiptMobileService);
  private readonly schedulePaymentService = inject(SchedulePaymentService);
  private readonly scheduleDataService = inject(ScheduleDataService);
  private readonly analytics = inject(AnalyticsService);
  private readonly created = performance.now();
  private isFirst = true;

  readonly product = signal<SelectedProduct | null>(null);
  /** Rows of the bills; null while another product's are on their way. */
  readonly receipt = signal<readonly BillRow[] | null>(null);
  readonly montoTotal = signal(0);
  readonly automaticDebit = signal<AutomaticDebitState | null>(null);
  readonly inprocess = computed(() => !!this.receipt()?.some(({ isReady }) => !isReady));
  /** True for the only back office that takes payments for chosen bills. */
  readonly canChoose = computed(() => this.product()?.originSystem === OriginSystems.QOST);
  readonly isBundleWithOthers = computed(
    () => !!this.product() && isBundleWithOtherProducts(this.product()!),
  );
  readonly isTechnologyDth = computed(() => {
    const product = this.product();
    const tv = product?.subProducts?.find(({ productType }) => productType === 'cableTv');
    return !this.canChoose() && !isMobileProduct(product) && tv?.serviceTechnology === 'DTH';
  });
  /** Bill that was touched last. */
  receiptSelected: BillRow | null = null;

  /**
   * Builds the list now and whenever its product's debts have been loaded anew; `built` hears of each
   * list, and whether it is the page's first. What it asks for ends with it. Debts that nobody knows are
   * asked for first: the page was opened by its address, or something was paid.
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
        if (!isLoaded && this.isUnknown()) return this.debtsService.getDebts({ isAsked: false });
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

  /** Chooses the bill that the customer has tapped, or gives it up. */
  changeSelectedReceipt(index: number): void {
    const rows = this.receipt();
    if (!rows || !this.canChoose()) return;
    this.receiptSelected = rows[index];
    this.tagManager('view', 'seleccionar deuda movil');
    this.receipt.set(toggle(rows, index));
    this.montoTotal.set(total(this.receipt()!));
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

  private isUnknown(): boolean {
    const product = this.productService.selectedProduct.current;
    return !!product && !product.debts;
  }

  private reportLoad(): void {
    if (!this.isFirst) return;
    this.isFirst = false;
    const time = String(Math.round(this.age));
    void this.analytics.report({ gtm: ['tiempo de carga', 'Pagos paso 1', time] });
  }

  private clear(): void {
    this.receipt.set(null);
    this.montoTotal.set(0);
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
    const rows = reset(billRows(product?.debts));
    this.receipt.set(rows);
    if (!rows.length) return rows;
    this.setFirebaseDimensions('view_enlistar_deuda_p1');
    this.changeSelectedReceipt(0);
    return rows;
  }

  /** Asks whether the account pays by itself, and whether the header offers that. */
  private askForSchedule(rows: readonly BillRow[]): Observable<unknown> {
    const product = this.product();
    if (!product) return EMPTY;
    const { accountCode, identifier } = product;
    // homes of the older back offices are asked for without the mark of overdue bills
    const asksOverdue = isMobileProduct(product) || Array.isArray(product.debts);
    const hasOverdue = asksOverdue && rows.some(({ isOverdue }) => isOverdue);
    const debit$ = rows.length
      ? this.schedulePaymentService
          .queryDebit(accountCode, rows[0].dueDate, identifier, hasOverdue)
          .pipe(tap((state) => this.automaticDebit.set(state)))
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
