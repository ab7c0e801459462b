import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';

/** The bills could not be had: the request failed, or (`isStop`) the back end has refused it. */
@Component({
  selector: 'app-receipt-mobile-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/error_perro.png"
      [heading]="
        isStop() ? 'No hemos podido continuar con tu transacción' : '¡Oh no, algo sucedió!'
      "
      [lines]="['Inténtalo nuevamente en 5&nbsp;minutos']"
    >
      <app-header title="Pago de recibo" backTo="intranet/summary" />
      <ion-button (click)="clickReintentar()">{{ retry }}</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ReceiptMobileErrorComponent {
  readonly isStop = input(false);

  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly goHome = goHome();
  protected readonly retry = inject(Phone).isAndroid ? 'REINTENTAR' : 'Reintentar';

  constructor() {
    whileInView(() => {
      this.report();
      return undefined;
    });
    onBackKey((next) => {
      if (this.isStop()) next();
      else void this.goHome();
    });
  }

  protected clickReintentar(): void {
    if (!this.isStop()) {
      const dimension2 = customerType(this.productService.selectedProduct.current, true);
      void this.analytics.report({ gtm: ['Ups', 'click', 'Reintentar', { dimension2 }] });
    }
    void this.goHome();
  }

  private report(): void {
    void this.analytics.report({
      gtm: ['Pagos', 'error', 'Oh no algo sucedio', { dimension15: '' }],
      firebaseBasic: 'view_error_pagos_p1',
    });
  }
}
