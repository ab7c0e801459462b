import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { planSettings } from '../../../environments/plans';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { FactsComponent } from '../../shared/facts/facts.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { CampaignEventNames } from '../home/campaign-events';
import { PlanStepEvents } from '../home/plan-step-events.service';
import { OrderedMobileOffer } from '../mobile/mobile-offer';
import { StopperService } from '../stoppers/stopper.service';
import { SentPlan, sentHomePlan, sentMobilePlan } from './sent-plan';

/** Confirms a plan change that was ordered in the store. */
@Component({
  selector: 'app-sent-plan',
  imports: [FactsComponent, HeaderComponent, IonButton, ResultComponent],
  template: `
    @if (sent; as sent) {
      <app-result
        picture="assets/icon/svg/ok order_2.svg"
        [heading]="sent.heading"
        [lines]="sent.lines"
        [attentionCode]="sent.code"
      >
        <app-header title="Confirmación" control="none" />
        <app-facts [rows]="sent.rows" />
        <ion-button (click)="backToSummary()">{{ label() }}</ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class SentPlanPage implements OnInit {
  /** True on the route for mobile lines. */
  readonly isMobile = input(false);

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly planStepEvents = inject(PlanStepEvents);
  private readonly analytics = inject(AnalyticsService);
  private readonly goHome = goHome();

  /** Offers that were ordered since the app was started: the stored copies may be of an old order. */
  private readonly home = this.chosenOffers.selectedOfferUpselling.value;
  private readonly mobile = inject(StopperService).selectedTransactionInfo.value;
  private product?: SelectedProduct;
  protected sent: SentPlan | null = null;

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => {
      if (!this.sent) void this.goHome();
      return { unsubscribe: () => this.chosenOffers.clear() };
    });
  }

  ngOnInit(): void {
    const { home, mobile } = this;
    const product = (this.isMobile() ? mobile : home)?.line;
    this.product = product;
    if (!product || !(this.isMobile() ? mobile.simpleName && mobile.uniqueCode : home?.uniqueCode))
      return;
    void this.analytics.report({ adjust: planSettings.planSent });
    if (this.isMobile()) {
      this.sent = sentMobilePlan(mobile as OrderedMobileOffer, product);
      this.reportMobile('view_capl_p3', ['pageview', 'view', 'Cambio de plan - p3']);
      return void this.analytics.report({ swrve: 'pantalla_confirmación_caplpostpago' });
    }
    this.sent = sentHomePlan(home!, product);
    void this.analytics.report({ swrve: 'pantalla_confirmación_migra' });
    this.planStepEvents.report('upselling', home!, {
      name: CampaignEventNames.upselling.confirmation.pageview,
      tag: ['pageview', 'view', 'paso 3 migra confirmacion'],
      extras: { codigo_pedido: home!.uniqueCode },
      dimensions: { dimension16: home!.uniqueCode },
    });
  }

  protected label(): string {
    return this.isMobile() && !isBundleProduct(this.product)
      ? 'Volver a mi línea'
      : 'Volver al inicio';
  }

  protected backToSummary(): void {
    if (this.isMobile())
      this.reportMobile('capl_volverp3_click', [
        'cambiar mi plan',
        'click',
        'volver a mi linea-confirmacion',
      ]);
    else void this.analytics.report({ swrve: 'CAPLFIJA_VOLVERAMILINEA' });
    void this.goHome();
  }

  private reportMobile(name: string, event: readonly [string, string, string]): void {
    const { bono, dscto, dsctoDescription, simpleName, productPriceWithTax, typePlan, uniqueCode } =
      this.mobile;
    const descuento = dscto ? dsctoDescription : '';
    const plan = `${simpleName} ${productPriceWithTax}`;
    const about = {
      beneficio: bono ? 'si' : 'no',
      descuento,
      plan_nuevo: plan,
      tipo_migracion: typePlan,
      codigo_pedido: uniqueCode,
    };
    const dimensions = {
      dimension6: this.product?.values?.name,
      dimension7: descuento,
      dimension8: typePlan,
      dimension9: plan,
      dimension12: this.mobile.penaltyAmount ? 'si' : 'no',
      dimension14: dscto ? 'si' : 'no',
      dimension16: uniqueCode,
    };
    void this.analytics.report({ product: this.product, firebaseBasic: [name, about] });
    void this.analytics.report({ gtm: [...event, dimensions] });
  }
}
