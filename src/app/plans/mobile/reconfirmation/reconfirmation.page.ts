import { Component, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { isHandled } from '../../../core/api/handled-error';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { ProductService } from '../../../core/products/product.service';
import { SendingService } from '../../../core/sending.service';
import { OrderEnd } from '../../../orders/order.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { StopperService } from '../../stoppers/stopper.service';
import { AskedPlanService } from './asked-plan.service';
import { ReconfirmationService } from './reconfirmation.service';

/** Asks once more before a line changes to a plan with fewer benefits. No flow opens this page now. */
@Component({
  selector: 'app-store-reconfirmation',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    @if (asked; as asked) {
      <app-result
        picture="assets/icon/ico_stopper_cancel_orden.svg"
        heading="¿Estás seguro que deseas cambiar de plan y perder tus beneficios actuales?"
        [lines]="[
          asked.offer.difMegas > 0
            ? 'Toma en cuenta que <b>el nuevo plan elegido es ' +
              asked.offer.difMegas +
              ' GB menos en alta velocidad</b> que tu plan actual'
            : '',
        ]"
      >
        <app-header title="Cambiar mi plan" [backTo]="home" />
        <ion-button [disabled]="isPending()" (click)="createOrder()">CAMBIAR MI PLAN</ion-button>
        <ion-button fill="outline" [disabled]="isPending()" (click)="goBack()">
          VOLVER A MI LINEA
        </ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ReconfirmationPage implements OnInit {
  /** Route parameter: the kind of plan change. */
  readonly type = input('');

  private readonly router = inject(Router);
  private readonly service = inject(ReconfirmationService);
  private readonly stoppers = inject(StopperService);
  private readonly analytics = inject(AnalyticsService);
  private readonly line = inject(ProductService).selectedProduct.current;
  private readonly sending = inject(SendingService);
  private readonly goHome = goHome();

  protected readonly home = MainRoutes.home;
  protected readonly asked = inject(AskedPlanService).asked;
  protected readonly isPending = signal(false);

  ngOnInit(): void {
    if (!this.asked || this.type() !== 'capl-mobile') return void this.goHome();
    this.tell('view_capl_p2.1', 'pageview', 'view', 'Cambio de plan - p2.1');
  }

  protected createOrder(): void {
    if (this.isPending()) return;
    this.isPending.set(true);
    this.tell('capl_cambiarp2.1_click', 'cambiar mi plan', 'click', 'cambiar de plan - p2.1');
    const start = performance.now();
    this.sending
      .run(() => this.service.order(this.asked!), {})
      .subscribe((end) => {
        this.tellTime(performance.now() - start);
        this.follow(end);
      });
  }

  protected goBack(): void {
    const label = 'volver a mi linea - p2.1';
    this.tell('capl_volverp2.1_click', 'cambiar mi plan', 'click', label, false);
    void this.goHome();
  }

  /** Opens the result in place of this page: back must not return to a sent order. */
  private follow(end: OrderEnd): void {
    const open = (page: string) =>
      void this.router.navigateByUrl(`/intranet/store/${page}`, { replaceUrl: true });
    if (end.as === 'taken') {
      this.stoppers.setTransactionInfo({
        ...this.asked!.offer,
        line: this.asked!.line,
        fromStep: 1,
        uniqueCode: end.code,
      });
      open('store-confirmation/capl-postpago');
    } else if (end.as === 'unanswered' && end.inFlight)
      void this.stoppers.openMobileStopper('pending_migracion', {
        line: this.asked!.line,
        orders: [{ type: 3, uniqueCode: end.code }],
      });
    else if (isHandled(end.error)) this.isPending.set(false);
    else {
      void this.analytics.report({
        gtm: ['pageview', 'view', 'oh no algo sucedio-capl', { dimension4: 'Paso 3' }],
      });
      open('store-error/upselling');
    }
  }

  private tellTime(time: number): void {
    void this.analytics.report({
      firebaseBasic: ['capl_loading_p3', { tiempo_carga: time }],
      gtm: ['tiempo de carga', 'capl p3', String(time)],
    });
  }

  /** With `isForNew` the tag manager also gets the details of the new plan. */
  private tell(
    event: string,
    category: string,
    action: string,
    label: string,
    isForNew = true,
  ): void {
    const { offer } = this.asked!;
    const { bono, dscto, dsctoDescription = '', simpleName, productPriceWithTax, typePlan } = offer;
    const plan = `${simpleName} ${productPriceWithTax}`;
    const dimensions = {
      dimension6: this.line?.values?.name,
      ...(isForNew && {
        dimension7: dscto ? dsctoDescription : '',
        dimension8: typePlan,
        dimension9: plan,
        dimension12: offer.penalty ? 'si' : 'no',
        dimension14: bono ? 'si' : 'no',
      }),
    };
    const about = {
      beneficio: bono ? 'si' : 'no',
      descuento: dscto ? dsctoDescription : '',
      plan_nuevo: plan,
      tipo_migracion: typePlan,
    };
    void this.analytics.report({
      gtm: [category, action, label, dimensions],
      firebaseBasic: [event, about],
    });
  }
}
