import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { MainRoutes } from '../../../core/constants/main-routes';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { HomePlanCardComponent } from './plan-card.component';
import { noticeOf, PlanListEvents } from './plan-list-events.service';
import { PlanOrderNoticeComponent } from './plan-order-notice.component';
import { PlanSummaryOpener } from './plan-summary-opener.service';

/** Shows the home plan that the customer has last compared. */
@Component({
  selector: 'app-home-plan-detail',
  imports: [
    HeaderComponent,
    HomePlanCardComponent,
    IonButton,
    IonContent,
    IonFooter,
    PlanOrderNoticeComponent,
  ],
  template: `
    <app-header title="Cambiar mi plan" [backTo]="backRoute()" />
    <ion-content>
      <main class="mz-page">
        <app-plan-order-notice [verdict]="detail.validationOrdenDeuda" />
        <h1 class="mz-display">Detalle del Plan</h1>
        <app-home-plan-card
          [offer]="detail.plan"
          [isBundle]="isBundle"
          [isChosen]="true"
          [canCompare]="false"
        />
        @if (!isBundle && renewalDay) {
          <p class="mz-lead">Tu plan se renueva el {{ renewalDay }} de cada mes</p>
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!detail.canBuy" (click)="goToSummary()">Lo quiero</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class HomePlanDetailPage {
  /** Route parameter: "home" when the customer came from there. */
  readonly access = input<string>();

  private readonly summaryOpener = inject(PlanSummaryOpener);
  private readonly events = inject(PlanListEvents);
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly detail = inject(ChosenOffersService).selectedPlanDetailStore.value!;
  protected readonly isBundle = isBundleProduct(this.product);
  protected readonly renewalDay = this.product?.values?.cycleBilling;
  protected readonly backRoute = computed(() => {
    const list = this.isBundle
      ? ['store-upselling']
      : ['store-submenu', 'ServiceMigraPlanComponent'];
    return ['', MainRoutes.store, ...list, ...(this.access() === 'home' ? ['home'] : [])].join('/');
  });

  constructor() {
    void inject(AnalyticsService).report({ swrve: 'flujo_migra' });
    void this.events.tell('view', 'Detalle plan - Migra', this.events.origin);
    const { deuda, pendingType } = this.detail.validationOrdenDeuda;
    if (!deuda && !pendingType) return;
    void this.events.tell('aviso', `${noticeOf(pendingType)[0]}-ver detalle`, this.events.origin);
  }

  protected goToSummary(): void {
    const { detail } = this;
    if (!detail.canBuy) return;
    const { productName, offerProductPrice, offerProductJxPrice } = detail.plan;
    void this.events.tell('click', 'Ver mas detalle - lo quiero', {
      ...this.events.origin,
      dimension9: productName,
      dimension10: String(this.isBundle ? offerProductJxPrice : offerProductPrice),
    });
    void this.summaryOpener.open(detail.plan);
  }
}
