import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { defer, EMPTY, finalize, merge, Observable, of, switchMap, tap, timer } from 'rxjs';
import { PackageFlowService } from '../../../billing/packages/package-flow.service';
import { afterReturn } from '../../../core/after-return';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { isHandled } from '../../../core/api/handled-error';
import { pageLeft, whileInView } from '../../../core/in-view';
import { whilePicked } from '../../../core/last-pick';
import { MaintenanceCheckService } from '../../../core/maintenance-check.service';
import { NewDischargeService } from '../../../core/modal/new-discharge.service';
import { RouterService } from '../../../core/navigation/router.service';
import {
  BalancesReply,
  BalancesService,
  planGigabytes,
} from '../../../core/products/balances.service';
import { ContractedProduct } from '../../../core/products/product-records';
import { isPrepaidProduct, ProductTypes } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { planData } from '../../../core/products/plan-data';
import { StorageService } from '../../../core/storage/storage.service';
import { BalanceEntry, displayBalances } from './balance-display';
import { renewalLine } from './renewal-line';

const { RODIVED, PREPAGO, POSTPAGO_JX } = ProductTypes;

interface CardButton {
  text: string;
  /** Name of the action in the notice for suspended lines; the button's text when missing. */
  label?: string;
  event?: string;
  route: string;
}

const PLAN: CardButton = { text: 'Ver mi plan', route: '/intranet/details-plan' };
const PACKAGES: CardButton = {
  text: 'Comprar paquetes',
  event: 'comprar_paquetes_plan_click',
  route: '/intranet/summary/package',
};

/** Title and button of the card for each kind of line. */
const WITH_BALANCE: Readonly<Record<number, { title: string; button?: CardButton }>> = {
  9: { title: 'Mis consumos', button: PLAN },
  10: { title: 'Mis beneficios Rodived' },
  11: { title: 'Mis paquetes', button: PACKAGES },
  12: { title: 'Mis consumos' },
};

/** Texts for a line without any allowance, by the kind of line. */
const WITHOUT_BALANCE: Readonly<
  Record<number, { title: string; text: string; amount: string; button: CardButton }>
> = {
  10: {
    title: 'No tienes una recarga vigente',
    text: 'Obtén beneficios desde',
    amount: 'S/5',
    button: {
      text: 'Recargar Rodived',
      label: 'Recargar',
      event: 'recargar_rodived_click',
      route: '/intranet/recharge',
    },
  },
  11: {
    title: 'Sin paquetes vigentes',
    text: 'Puedes recargar desde',
    amount: 'S/1',
    button: { ...PACKAGES, event: 'comprar_paquetes_MP_click' },
  },
};

/** Number under which the operator can close this card's buttons. */
const MAINTENANCE_WIDGET = 8;
/** Milliseconds after which balances that could not be loaded are asked for once more. */
const PAUSE = 3000;

/**
 * Shows how much data, minutes and messages a line has left. The card is about `mobileLine`, and then has no title and
 * no buttons; otherwise about the line of the bundle's detail page, or the selected one.
 */
@Component({
  selector: 'app-balances',
  imports: [IonButton, IonSkeletonText],
  templateUrl: './balances.component.html',
  styleUrl: './balances.component.scss',
  host: { '[attr.aria-busy]': 'waitingTaps() > 0 || null' },
})
export class BalancesComponent implements OnInit {
  readonly mobileLine = input<ContractedProduct>();

  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly balancesService = inject(BalancesService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly packageFlow = inject(PackageFlowService);
  private readonly analytics = inject(AnalyticsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly left = pageLeft();

  private readonly isJxDetail = inject(ActivatedRoute).snapshot.paramMap.has('index');
  /** Product for which the card was made; the home makes a new card for another one. */
  private readonly product = this.isJxDetail
    ? this.productService.selectedJxProduct.current!
    : this.productService.selectedProduct.current!;
  private readonly line = computed(() => this.mobileLine() ?? this.product);
  private readonly balance = signal<BalanceEntry[] | null>(null);

  protected readonly loading = signal(true);
  protected readonly hasFailed = signal(false);
  /** Taps on a button whose page has not opened yet; the button looks pressed meanwhile. */
  protected readonly waitingTaps = signal(0);
  protected readonly cards = computed(() =>
    displayBalances(this.balance() ?? [], this.line().productID),
  );
  private readonly kind = computed(() => (this.mobileLine() ? 0 : this.line().productID));
  protected readonly objWithBalace = computed(() => WITH_BALANCE[this.kind()]);
  protected readonly objWithoutBalance = computed(() => WITHOUT_BALANCE[this.kind()]);
  /** Title of the card; null when nothing shows below it. */
  protected readonly heading = computed(() => {
    const isEmpty = !this.loading() && !this.hasFailed() && !this.cards().length;
    return isEmpty && !this.objWithoutBalance() ? null : this.objWithBalace()?.title;
  });
  protected readonly renewal = computed(() => renewalLine(this.line()));

  constructor() {
    // balances that could not be loaded are asked for again when the customer comes back
    whileInView(() => {
      if (this.hasFailed()) this.load();
    });
    const isOld$ = defer(() => (this.balancesService.isOld(this.line()) ? of(true) : EMPTY));
    // else one lost answer would hide the balance and the top-up for as long as the home stays open
    const hasFailed$ = toObservable(this.hasFailed).pipe(
      switchMap((has) => (has ? timer(PAUSE) : EMPTY)),
    );
    const { lateArrival$ } = this.productService;
    afterReturn(() => this.refresh(), merge(isOld$, hasFailed$, lateArrival$));
    const balance$ = toObservable(this.balance);
    whileInView(() => balance$.subscribe(() => this.balancesService.noteSeen(this.line())));
  }

  ngOnInit(): void {
    this.load();
  }

  private load(): void {
    this.loading.set(true);
    this.hasFailed.set(false);
    const start = performance.now();
    const report = (name: string, error?: unknown) =>
      void this.analytics.report({ load: [name, performance.now() - start, error] });
    this.balancesService
      .load<BalanceEntry>(this.line())
      .pipe(
        whilePicked(this.productService.picked$),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.loading.set(false)),
      )
      .subscribe({
        next: (reply) => {
          this.take(reply);
          report('Balance');
        },
        error: (error: unknown) => {
          this.fail(error);
          report('Balance - Saldos', error);
        },
      });
  }

  /** Asks again while the former balances show: the customer may have topped up in a shop or another app. */
  private refresh(): Observable<unknown> {
    return this.balancesService.ask<BalanceEntry>(this.line(), 'poll').pipe(
      whilePicked(this.productService.picked$),
      tap((reply) => this.take(reply)),
    );
  }

  protected async open({ text, label = text, event, route }: CardButton): Promise<void> {
    if (!event) return void this.router.navigate([route]);
    void this.analytics.report({ product: this.product, firebase: event });
    const { maintenanceCheck, product, left } = this;
    const sellsPackages = route === PACKAGES.route;
    if (sellsPackages && product.isNewDischarge)
      return this.newDischargeService.showModal('compra de paquetes');
    this.waitingTaps.update((taps) => taps + 1);
    const stops = await maintenanceCheck
      .stops(product, MAINTENANCE_WIDGET, text, left)
      .finally(() => this.waitingTaps.update((taps) => taps - 1));
    if (sellsPackages) this.packageFlow.begin();
    if (!stops) await this.router.navigateValidatingSuspension([route], label);
  }

  private take(reply: BalancesReply<BalanceEntry>): void {
    const { balances = [] } = reply;
    const isShown = !this.loading() && !this.hasFailed(); // a repeated question is no new view
    this.loading.set(false);
    this.hasFailed.set(false);
    this.balance.set(balances);
    this.productService.addSaldo(reply, this.planData(balances));
    this.endWaiting([RODIVED, PREPAGO, POSTPAGO_JX]);
    if (!isShown) this.report('saldos_view', 'saldos_jx_view');
    this.publish(balances);
  }

  private fail(error: unknown): void {
    this.hasFailed.set(true);
    this.productService.addSaldo({}); // tells the top-up card, which waits for an answer
    this.endWaiting();
    if (isPrepaidProduct(this.product)) this.publish(null);
    if (isHandled(error)) return;
    this.report('saldos_error_view', 'saldos_error_jx_view');
    void this.analytics.report({
      product: this.product,
      error,
      gtm: ['error', 'view', 'saldos'],
    });
  }

  /** Ends the wait of the other cards. `kinds` leaves out lines with bills, which also wait for their debts. */
  private endWaiting(kinds?: readonly number[]): void {
    if (!kinds || kinds.includes(this.product.productID))
      this.productService.isPendingServicesDebt.next(false);
  }

  private report(event: string, ofBundle: string): void {
    const firebase = this.mobileLine() ? ofBundle : event;
    void this.analytics.report({ product: this.product, firebase });
  }

  private publish(balances: BalanceEntry[] | null): void {
    if (this.isJxDetail) {
      const line = this.productService.selectedJxProduct.current!;
      return this.productService.setDataSelectedJxProduct2(line, line.widgets, balances);
    }
    const renovationDate = this.line().renovationDate; // a bundle gets the date of its open line
    this.productService.updateSelectedProduct(this.product, { renovationDate, balances });
  }

  /** Data of the plan in GB, for texts elsewhere; a reply without a plan changes nothing. */
  private planData(balances: BalanceEntry[]): string {
    const hasPlan = balances.some(({ group }) => group === 'Plan');
    return hasPlan ? String(planGigabytes(balances)) : (planData(this.storage) ?? '');
  }
}
