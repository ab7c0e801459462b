import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { PlanOrderNoticeComponent } from '../../home/list/plan-order-notice.component';
import { MobilePlanFeatureComponent } from '../../parts/mobile-plan-feature.component';
import { PriceNamePipe } from '../../parts/price-name.pipe';
import { DatabasePlan, valueOf } from '../database-plan';
import { RegulatedPlanCardComponent } from './regulated-plan-card.component';
import { RegulatedPlans } from './regulated-plans';

/** Lists the plans that a line may ask for by regulation, and shows one of them beside its own. */
@Component({
  selector: 'app-regulated-plan-list',
  imports: [
    IonButton,
    MobilePlanFeatureComponent,
    PlanOrderNoticeComponent,
    PriceNamePipe,
    RegulatedPlanCardComponent,
    SolesPipe,
  ],
  template: `
    @if (isComparing() && offerSelected(); as plan) {
      <button class="mz-link" (click)="isComparing.set(false)">Volver</button>
      <h2>Comparar plan</h2>
      <p>Compara los beneficios de tu plan actual con tu nuevo plan</p>
      <section class="mz-card">
        <h3>Plan actual</h3>
        <b>{{ product?.values?.name }}</b>
        <p>{{ product?.totalPriceWithTax | soles }} al mes</p>
        <app-mobile-plan-feature
          title="Fija"
          [iconSrc]="calls"
          [values]="[product?.values?.calls]"
        />
      </section>
      <section class="mz-card">
        <h3>Nuevo plan</h3>
        <b>{{ plan.name | priceName: 'name' }}</b>
        <p>{{ plan.price | soles }} al mes</p>
        <app-mobile-plan-feature
          title="Internet"
          [nuevo]="true"
          [iconSrc]="data"
          [values]="[gigabytes(plan) + ' GB']"
        />
      </section>
    } @else {
      <p class="mz-card">
        <small>Plan Actual</small>
        <b>{{ product?.productName }} {{ line }}</b>
      </p>
      <app-plan-order-notice [verdict]="verdict()" />
      @for (plan of plans(); track plan) {
        <app-regulated-plan-card
          [plan]="plan"
          [isChosen]="offerSelected() === plan"
          (picked)="preSelectedOffer(plan)"
        >
          <button class="mz-link" (click)="goToComparePlan(plan)">Comparar con mi plan</button>
        </app-regulated-plan-card>
      }
    }
    <ion-button [disabled]="!canAsk()" (click)="requestPlan()">Lo quiero</ion-button>
  `,
  styleUrl: './regulated.scss',
})
export class RegulatedPlanListComponent extends RegulatedPlans {
  protected readonly data = 'assets/img/rechargue/datos.svg';
  protected readonly calls = 'assets/icon/svg/shop/phone-gray-shop-2.svg';
  protected readonly isComparing = signal(false);

  protected gigabytes(plan: DatabasePlan): string {
    return valueOf(plan, 'cantidadInternet');
  }

  protected goToComparePlan(plan: DatabasePlan): void {
    this.preSelectedOffer(plan);
    this.isComparing.set(true);
  }
}
