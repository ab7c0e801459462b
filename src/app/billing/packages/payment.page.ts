import { Component, computed, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  delayWhen,
  EMPTY,
  finalize,
  from,
  Observable,
  of,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { afterReturn } from '../../core/after-return';
import { SwrveService } from '../../core/analytics/swrve.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { BalancesService } from '../../core/products/balances.service';
import { isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { TermsService } from '../../core/terms.service';
import { SendingService } from '../../core/sending.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { CellphonePipe } from '../../shared/pipes/cellphone.pipe';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../shared/result/result.component';
import { PackageAnalytics } from './package-analytics.service';
import { PackageFlowService } from './package-flow.service';
import { PackageOrderService, PurchaseEnd } from './package-order.service';
import { balancesLine, UNANSWERED } from './package-records';

const { POSTPAGO, POSTPAGO_JX, PREPAGO, RODIVED } = ProductTypes;
const PAGES = '/intranet/summary/package';

/** Shows the package with its price and how it is paid, and orders it. */
@Component({
  selector: 'app-package-payment',
  imports: [
    CellphonePipe,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ResultComponent,
    SolesPipe,
    TermsBoxComponent,
  ],
  templateUrl: './payment.page.html',
  styleUrl: './payment.page.scss',
  host: { class: 'ion-page' },
})
export class PackagePaymentComponent implements OnInit {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly modalService = inject(ModalService);
  private readonly orders = inject(PackageOrderService);
  private readonly balancesService = inject(BalancesService);
  private readonly analytics = inject(PackageAnalytics);
  private readonly swrveService = inject(SwrveService);
  private readonly terms = inject(TermsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly goHome = goHome();
  private readonly sending = inject(SendingService);

  /** Package to buy. There always is one: without it the route does not open. */
  protected readonly item = inject(PackageFlowService).picked!;
  private readonly product = this.item.product;
  private readonly kind = this.product.productID;
  protected readonly isRodived = this.kind === RODIVED;
  /** True when the package is paid on the next bill: the customer accepts the terms first. */
  protected readonly isPostpaid = !isPrepaidProduct(this.product);
  protected readonly title = `Pago ${this.isPostpaid ? 'en recibo' : 'con recarga'}`;
  protected readonly info = this.isPostpaid
    ? 'El monto se cargará a tu próximo recibo'
    : 'El monto se descontará de tu saldo de recarga';

  protected readonly checkActived = signal(false);
  protected readonly isPending = signal(false);
  /** Balance that has turned out to be too small for the package; null until then. */
  protected readonly tooSmall = signal<{ balance: number } | null>(null);

  constructor() {
    const isTooSmall = computed(() => !!this.tooSmall());
    focusSteps(isTooSmall);
    // the customer may have topped up: in another app, or here a moment ago
    const { lateArrival$ } = inject(ProductService);
    afterReturn(
      () => (isTooSmall() ? this.askBalance() : EMPTY),
      toObservable(isTooSmall).pipe(switchMap((is) => (is ? lateArrival$ : EMPTY))),
    );
  }

  ngOnInit(): void {
    const way = this.kind === POSTPAGO ? 'Postpago' : 'Prepago';
    void this.tell('pageview', 'view', `Paquetes Paso 3 ${way}`);
    if (this.kind === POSTPAGO) this.swrveService.event('pasofinal_paquetes');
    this.log('view_paso3_paquetes');
  }

  protected changeheck(): void {
    this.analytics.log('click_checkbox_tyc_paquetes');
    this.checkActived.update((isTicked) => !isTicked);
  }

  protected seeTyC(): void {
    this.analytics.log('click_link_tyc_paquetes');
    this.terms
      .ask()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isAccepted }) => {
        this.checkActived.set(isAccepted);
        if (isAccepted) this.analytics.log('click_aceptar_tyc_paquetes');
      });
    void this.router.navigate([MainRoutes.store, 'store-contract', 'package-postpago']);
  }

  protected onGenerateOrder(): void {
    if (this.isPending()) return; // a second tap can come before the button is drawn as disabled
    this.isPending.set(true);
    this.swrveService.event('home_pagar');
    const end$ = from(this.tell('Compra de Paquetes', 'click', 'Pagar')).pipe(
      tap(() => this.log('paquetes_p3_click_pagar')),
      switchMap(() => this.orders.buy(this.item, this.checkActived())),
      delayWhen((end) => (typeof end === 'object' ? this.tellTooSmall() : of(end))),
    );
    this.sending
      .run(() => end$, {
        text: 'Estamos procesando tu compra',
        headerTitle: 'Compra de paquetes',
      })
      .pipe(
        catchError(() => EMPTY), // an error page shows already
        finalize(() => this.isPending.set(false)),
      )
      .subscribe((end) => this.follow(end));
  }

  /** Follows a button. `isMain`: the filled one. */
  protected async onRedirect(isMain: boolean): Promise<void> {
    if (!this.isRodived) {
      await this.tell('Compra de paquetes', 'click', 'Sin saldo - recargar');
      this.analytics.log('paquetes_stopper_click_recargar');
    }
    if (isMain && this.kind === PREPAGO) await this.openTopUp();
    else await this.goHome();
  }

  private follow(end: PurchaseEnd): void {
    if (typeof end === 'object') {
      this.tooSmall.set(end);
      this.analytics.log('view_stopper_paquetes_saldo_insuficiente');
    } else if (end === 'bought') this.open('confirmacion');
    else if (end === 'unanswered') this.open(`error/${UNANSWERED}`);
    else if (end === 'balance unknown') void this.modalService.onOpenModal(ModalType.error);
    else void this.router.navigate([PAGES, 'error', this.kind === POSTPAGO_JX ? 5 : 2]);
  }

  /** Opens a page in place of this one: back never returns to "PAGAR". */
  private open(page: string): void {
    void this.nav.navigateForward(`${PAGES}/${page}`, { replaceUrl: true });
  }

  /** Shows the new balance, or the package again if the balance is enough by now. */
  private askBalance(): Observable<unknown> {
    const { line, amount } = this.item;
    return this.balancesService.ask(balancesLine(this.product, line), 'poll').pipe(
      tap(({ prepaidBalance }) => {
        if (!prepaidBalance) return;
        const balance = prepaidBalance.amount;
        this.tooSmall.set(balance < Number(amount) ? { balance } : null);
      }),
    );
  }

  private tellTooSmall(): Observable<unknown> {
    const label = `No cuentas con saldo suficiente${this.isRodived ? ' Rodived' : ''}`;
    void this.tell('pageview', 'view', label);
    return timer(5000);
  }

  private async openTopUp(): Promise<void> {
    await this.analytics.tell(['banner', 'click', 'recargar']);
    this.swrveService.event('home_recargar');
    await this.nav.navigateForward(MainRoutes.recharge, { replaceUrl: true });
  }

  private tell(category: string, action: string, label: string): Promise<void> {
    return this.analytics.tell([category, action, label], this.item);
  }

  private log(event: string): void {
    this.analytics.log(event, this.item);
  }
}
