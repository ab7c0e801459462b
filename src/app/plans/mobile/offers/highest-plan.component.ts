import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../../core/go-home';
import { ResultComponent } from '../../../shared/result/result.component';
import { PlanChange } from '../plan-change';
import { SmallerPlanService } from './smaller-plan.service';

const EVENT = {
  flow: 'capl movil | stopper',
  step: '1',
  mensaje: 'Cliente con plan maximo',
};

/** Says that there is no larger plan. Customers who want to pay less can see the smaller plans. */
@Component({
  selector: 'app-highest-plan',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/quorvandix/capl/mobile/musicos.svg"
      heading="Ya tienes el mejor plan"
      [lines]="['No podemos mostrarte mejores planes, ya tienes el mejor plan.']"
    >
      <ng-container ngProjectAs="ion-button">
        @if (isForSmaller()) {
          <ion-button (click)="goToDownsellFlow()">Ver otros planes</ion-button>
        }
      </ng-container>
      <ion-button [fill]="isForSmaller() ? 'outline' : 'solid'" (click)="leave()">
        Volver al inicio
      </ion-button>
    </app-result>
  `,
})
export class HighestPlanComponent {
  readonly isForSmaller = input(false);

  private readonly change = inject(PlanChange);
  private readonly smallerPlans = inject(SmallerPlanService);
  private readonly goHome = goHome();

  constructor() {
    this.change.tell('capl_stopper_view', EVENT);
  }

  protected async goToDownsellFlow(): Promise<void> {
    this.change.tell('capl_stopper_click', {
      ...EVENT,
      element_type: 'boton',
      element_cta: 'Ver mas planes',
    });
    if (await this.smallerPlans.confirm(this.change)) this.change.showList(true);
    else this.change.tell('capl_stopper_view', EVENT); // the customer sees the page once more
  }

  protected leave(): void {
    void this.goHome();
  }
}
