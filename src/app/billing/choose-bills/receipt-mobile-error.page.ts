import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { onBackKey } from '../../core/back-key';
import { CustomerService } from '../../core/customer/customer.service';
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

  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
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
      const product = this.productService.selectedProduct.current;
      void this.gtmService.pushGTM('Ups', 'click', 'Reintentar', {
        ...this.gtmService.customerDimensions(),
        dimension2: this.gtmService.getTypeCustomer(product, true),
      });
    }
    void this.goHome();
  }

  private report(): void {
    void this.gtmService.pushGTM('Pagos', 'error', 'Oh no algo sucedio', {
      ...this.gtmService.customerDimensions(),
      dimension15: '',
    });
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      'view_error_pagos_p1',
      this.productService.selectedProduct.current,
      this.customerService.selectedCustomer.current,
    );
  }
}
