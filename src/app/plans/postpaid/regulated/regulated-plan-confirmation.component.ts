import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PriceNamePipe } from '../../parts/price-name.pipe';
import { RegulatedPlans } from './regulated-plans';

/** Shows the line and its new plan, with the button that opens the request. */
@Component({
  selector: 'app-regulated-plan-confirmation',
  imports: [IonButton, PriceNamePipe],
  template: `
    @if (offerSelected() ?? plans()?.[0]; as plan) {
      <section class="mz-card">
        <h2>Registro de Solicitud</h2>
        <p>Linea: {{ line }}</p>
        <h2>Nuevo Plan</h2>
        <p>Plan: {{ plan.name | priceName: 'name' }}</p>
        @if (product?.values?.cycleBilling; as day) {
          <p>Tu plan se renueva el: {{ day }} de cada mes</p>
        }
      </section>
    }
    <ion-button [disabled]="!canAsk()" (click)="requestPlan()">Solicitar</ion-button>
  `,
  styleUrl: './regulated.scss',
})
export class RegulatedPlanConfirmationComponent extends RegulatedPlans {}
