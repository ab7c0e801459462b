import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, takeUntil, timer } from 'rxjs';
import { SwrveService } from '../../core/analytics/swrve.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { HomeRoutes, StoreRoutes } from '../../core/constants/routes';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { isPrepaidProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { TermsService } from '../../core/terms.service';
import { PackageOrder } from '../../orders/external.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { PackageAnalytics } from './package-analytics.service';
import { PackageOrderService } from './package-order.service';
import { buysOnBill, SelectedPackage } from './package-records';

const { JX, POSTPAGO, POSTPAGO_JX, PREPAGO, RODIVED } = ProductTypes;

/** The package with its price, how it is paid, and the order. */
@Component({
  selector: 'app-package-payment',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SolesPipe],
  templateUrl: './payment.page.html',
  styleUrl: './payment.page.scss',
  host: { class: 'ion-page' },
})
export class PackagePaymentComponent implements OnInit {
  // of the package that was picked
  readonly paqueteId = input('');
  readonly name = input('');
  readonly amount = input('');
  readonly periodDuration = input('');
  readonly billingMethod = input('');
  readonly line = input<string>();

  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly modalService = inject(ModalService);
  private readonly productService = inject(ProductService);
  private readonly orders = inject(PackageOrderService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly analytics = inject(PackageAnalytics);
  private readonly swrveService = inject(SwrveService);
  private readonly terms = inject(TermsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly product = this.productService.selectedProduct.current;
  private readonly kind = this.product?.productID;
  protected readonly isRodived = this.kind === RODIVED;
  /** Paid on the next bill: the customer accepts the terms first. */
  protected readonly isPostpaid = [JX, POSTPAGO, POSTPAGO_JX].some((kind) => kind === this.kind);
  // the texts count a bundle's line among those that pay from their balance
  protected readonly title = `Pago ${buysOnBill(this.product) ? 'en recibo' : 'con recarga'}`;
  protected readonly info = buysOnBill(this.product)
    ? 'El monto se cargará a tu próximo recibo'
    : 'El monto se descontará de tu saldo de recarga';

  protected readonly checkActived = signal(false);
  protected readonly isPending = signal(false);
  /** The balance, once it has turned out to be too small. */
  protected readonly missing = signal<{ balance: number } | null>(null);

  private readonly selectedPackage = computed<SelectedPackage>(() => ({
    paqueteId: this.paqueteId(),
    name: this.name(),
    amount: this.amount(),
    periodDuration: this.periodDuration(),
    billingMethod: this.billingMethod(),
    line: this.line(),
  }));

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
    void this.router.navigate([MainRoutes.store, StoreRoutes.contract, 'package-postpago']);
  }

  protected async onGenerateOrder(): Promise<void> {
    this.isPending.set(true);
    this.spinner.showExternalSpinner$({
      text: 'Estamos procesando tu compra',
      headerTitle: 'Compra de paquetes',
    });
    this.swrveService.event('home_pagar');
    await this.tell('Compra de Paquetes', 'click', 'Pagar');
    this.log('paquetes_p3_click_pagar');

    if (!isPrepaidProduct(this.product)) return this.placeOrder();
    // the home may have learnt of a new balance meanwhile
    const balance = Number(this.productService.selectedProduct.current?.balanceToUp?.amount ?? 0);
    if (balance >= Number(this.amount())) this.placeOrder();
    else await this.showStopper(balance);
  }

  /** `isMain`: the filled button. */
  protected async onRedirect(isMain: boolean): Promise<void> {
    if (!this.isRodived) {
      await this.tell('Compra de paquetes', 'click', 'Sin saldo - recargar');
      this.analytics.log('paquetes_stopper_click_recargar');
    }
    if (isMain && this.kind === PREPAGO) await this.onNavigateTo();
    else await this.goHome();
  }

  private placeOrder(): void {
    this.orders
      .buy(this.selectedPackage(), this.checkActived())
      .pipe(
        takeUntil(this.left),
        finalize(() => this.endWait()),
      )
      .subscribe({
        next: (order) => (order ? this.showOrder(order) : this.showError()),
        error: (error: unknown) => {
          if (isHandled(error)) return;
          if (isPrepaidProduct(this.product)) void this.modalService.onOpenModal(ModalType.error);
          else this.showError();
        },
      });
  }

  private endWait(): void {
    this.isPending.set(false);
    this.spinner.hideExternalSpinner$();
  }

  /** Back never returns to "PAGAR". */
  private showOrder(order: Partial<PackageOrder>): void {
    void this.nav.navigateForward('/intranet/summary/package/confirmacion', {
      replaceUrl: true,
      queryParams: {
        order: JSON.stringify(order),
        package: JSON.stringify(this.selectedPackage()),
        product: JSON.stringify(this.kind),
      },
    });
  }

  private showError(): void {
    const type = this.kind === POSTPAGO_JX ? 5 : 2;
    void this.router.navigate(['/intranet/summary/package/error', type]);
  }

  private async showStopper(balance: number): Promise<void> {
    const label = `No cuentas con saldo suficiente${this.isRodived ? ' Rodived' : ''}`;
    await this.tell('pageview', 'view', label);
    timer(5000)
      .pipe(
        takeUntil(this.left),
        finalize(() => this.endWait()),
      )
      .subscribe(() => {
        this.missing.set({ balance });
        this.analytics.log('view_stopper_paquetes_saldo_insuficiente');
      });
  }

  private async onNavigateTo(): Promise<void> {
    await this.analytics.tell(['banner', 'click', 'recargar']);
    this.swrveService.event('home_recargar');
    await this.nav.navigateForward(HomeRoutes.home_recarga, { replaceUrl: true });
  }

  private tell(category: string, action: string, label: string): Promise<void> {
    return this.analytics.tell([category, action, label], this.selectedPackage());
  }

  private log(event: string): void {
    this.analytics.log(event, this.selectedPackage());
  }
}
