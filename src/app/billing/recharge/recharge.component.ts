import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MainRoutes } from '../../core/constants/main-routes';
import { HeaderComponent } from '../../shared/header/header.component';

/** Frame of the pages of a top-up. */
@Component({
  selector: 'app-recharge',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Recarga" [backTo]="home" />
    <ion-content>
      <main class="mz-page"><ng-content /></main>
    </ion-content>
    <ng-content select="ion-footer" />
  `,
})
export class RechargeComponent {
  protected readonly home = `/${MainRoutes.home}`;
}
