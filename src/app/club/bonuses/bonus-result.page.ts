import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { overduePayment } from '../../core/debts/overdue-payment';
import { goHome } from '../../core/go-home';
import { isBundleProduct, isMobileProduct, ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { BeneficioModalService } from './beneficio-modal.service';
import { BONUS_RESULTS, BonusResult, BonusResultName, isConfirmation } from './bonus-results';
import { RedeemedBonusService } from './redeemed-bonus.service';

/** Says how a request for a bonus has ended: redeemed, not yet, or failed. */
@Component({
  selector: 'app-bonus-result',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result [picture]="row().picture" [heading]="row().heading" [lines]="lines()">
      <app-header
        [title]="isBlue() ? 'Beneficios Zelkoran' : 'Beneficios'"
        backTo="/intranet/summary"
      />
      @if (row().more; as more) {
        <button class="mz-link" (click)="showModalBeneficios()">{{ more.label }}</button>
      }
      @if (next(); as next) {
        <ng-container ngProjectAs="ion-button">
          @if (next === 'pay') {
            <ion-button (click)="goToPay()">Pagar mi recibo</ion-button>
          } @else {
            <ion-button (click)="goReload()">Reintentar</ion-button>
          }
        </ng-container>
      }
      <ion-button [fill]="next() ? 'outline' : 'solid'" (click)="goBackHome()">
        {{ isBlue() ? 'VOLVER A MI LÍNEA' : (row().home ?? 'Volver a mi línea') }}
      </ion-button>
    </app-result>
  `,
  styles: `
    .mz-link {
      align-self: center;
      text-decoration: underline;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class BonusResultPage implements OnInit {
  /** Name of the result, from the route's data. */
  readonly result = input.required<BonusResultName>();
  /** True for a notice that reports nothing and only leads home; from the route's data. */
  readonly isBlue = input(false);

  private readonly payOverdue = overduePayment(() => this.openOffer());
  private readonly nav = inject(NavController);
  private readonly analytics = inject(AnalyticsService);
  private readonly modal = inject(BeneficioModalService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly goHome = goHome();

  /** Bonus that was redeemed, where this page confirms it. */
  private readonly bonus = inject(RedeemedBonusService).bonus() ?? {
    name: '',
    duration: '',
    description: '',
  };

  protected readonly row = computed<BonusResult>(() => BONUS_RESULTS[this.result()]);
  protected readonly next = computed(() => (this.isBlue() ? undefined : this.row().next));
  protected readonly lines = computed(() => this.row().lines?.(this.bonus) ?? []);

  ngOnInit(): void {
    if (!this.isBlue()) void this.report();
  }

  protected showModalBeneficios(): void {
    const { event, isReported } = this.row().more ?? {};
    void this.analytics.report({
      gtm: isReported && ['beneficios', 'click', 'conoce mas sobre los bonos'],
      firebaseBasic: event,
    });
    void this.modal.open();
  }

  /** Opens the bills above this page. From there, back leads to the offer. */
  protected async goToPay(): Promise<void> {
    await this.analytics.report({ gtm: ['beneficios', 'click', 'ir a pagar'] });
    void this.analytics.report({ firebaseBasic: 'pagar_stopper_deuda_click' });
    await this.payOverdue();
  }

  protected async goReload(): Promise<void> {
    await this.analytics.report({ gtm: ['Ups', 'click', 'Reintentar'] });
    await this.openOffer();
  }

  protected async goBackHome(): Promise<void> {
    if (this.next() === 'pay')
      await this.analytics.report({ gtm: ['beneficios', 'click', 'ir a pagar'] });
    else if (this.result().startsWith('error'))
      await this.analytics.report({ gtm: ['Ups', 'click', 'Volver a mi línea'] });
    await this.goHome();
  }

  /**
   * Opens the offer again, and loads its list again: a bonus that was redeemed although no answer came is then missing.
   */
  private async openOffer(): Promise<void> {
    const page = this.result().startsWith('prepago') ? 'benefits/prepago' : 'benefits';
    // in a bundle the customer chooses the line again
    const target = isBundleProduct(this.product) ? 'view-jx-plan-blindaje' : page;
    await this.nav.navigateForward(`/intranet/summary/${target}`, { replaceUrl: true });
  }

  private async report(): Promise<void> {
    const { viewLabel, heading, event, extras } = this.row();
    const isRedeemed = isConfirmation(this.result());
    const { description } = this.bonus;
    const kind = isRedeemed && this.kindOfBonus();
    if (kind) void this.analytics.report({ swrve: `pantalla_confirmación_bono${kind}` });
    const label = viewLabel ?? heading.replace('<br>', ' ');
    const more = isRedeemed ? { dimension8: description } : {};
    if (label) await this.analytics.report({ gtm: ['pageview', 'view', label, more] });
    if (event)
      void this.analytics.report({
        firebaseBasic: [event, isRedeemed ? { tipo_beneficio: description } : extras],
      });
  }

  private kindOfBonus(): string | null {
    if (this.result() === 'prepago-resumen') return 'prepago';
    if (!isMobileProduct(this.product)) return 'hogar';
    return this.product?.productID === ProductTypes.POSTPAGO ? 'postpago' : null;
  }
}
