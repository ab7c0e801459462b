import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { tellShown } from '../../core/analytics/load-time';
import { HeaderComponent } from '../../shared/header/header.component';

/** Frame of the pages that lead to the bills of a bundle. */
@Component({
  selector: 'app-receipt-payment',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Detalle de recibo" backTo="intranet/summary" />
    <ion-content>
      <main class="mz-page"><ng-content /></main>
    </ion-content>
  `,
})
export class ReceiptPaymentShellComponent {
  constructor() {
    tellShown('Payment Detail');
  }
}
