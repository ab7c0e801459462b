import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { validateEmailFormat } from '../../../shared/inputs/email-validators';
import { PlanOrderNoticeComponent } from '../../home/list/plan-order-notice.component';
import { RegulatedPlanCardComponent } from './regulated-plan-card.component';
import { RegulatedPlans } from './regulated-plans';

/** Shows the one plan that a line moves to by regulation, before it is asked for. */
@Component({
  selector: 'app-regulated-plan-summary',
  imports: [
    EmailFieldComponent,
    IonButton,
    PlanOrderNoticeComponent,
    ReactiveFormsModule,
    RegulatedPlanCardComponent,
  ],
  template: `
    <p class="mz-card">
      <small>Plan Actual</small>
      <b>{{ product?.productName }} {{ line }}</b>
    </p>
    <app-plan-order-notice [verdict]="verdict()" />
    @for (plan of plans()?.slice(0, 1); track plan) {
      <app-regulated-plan-card
        [plan]="plan"
        [isChosen]="offerSelected() === plan"
        (picked)="preSelectedOffer(plan)"
      />
    }
    <section class="mz-card">
      <h3>El resumen de tu pedido será enviado a:</h3>
      <app-email-field [formControl]="email" />
    </section>
    <ion-button [disabled]="!canAsk()" (click)="requestPlan()">Solicitar</ion-button>
  `,
  styleUrl: './regulated.scss',
})
export class RegulatedPlanSummaryComponent extends RegulatedPlans {
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, validateEmailFormat],
  });
}
