import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Platform } from '@ionic/angular/platform';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { Phone } from '../../platform/phone';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';

/** The bills could not be had: the request failed, or (`isStop`) the back end has refused it. */
@Component({
  selector: 'app-receipt-mobile-error',
  imports: [IonButton, IonContent, IonFooter, ReceiptMobileShellComponent],
  template: `
    <app-receipt-mobile-shell>
      <ion-content>
        <main class="mz-page">
          <div class="mz-result">
            <img src="assets/img/error_perro.png" alt="" />
            <h1 class="mz-display">
              {{
                isStop() ? 'No hemos podido continuar con tu transacción' : '¡Oh no, algo sucedió!'
              }}
            </h1>
            <p class="mz-lead">Inténtalo nuevamente en 5&nbsp;minutos</p>
          </div>
        </main>
      </ion-content>
      <ion-footer>
        <div class="mz-actions">
          <ion-button (click)="clickReintentar()">{{ retry }}</ion-button>
        </div>
      </ion-footer>
    </app-receipt-mobile-shell>
  `,
  host: { class: 'ion-page' },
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
    const { backButton } = inject(Platform);
    whileInView(() => {
      this.report();
      return backButton.subscribeWithPriority(10, (next) => {
        if (this.isStop()) next();
        else void this.goHome();
      });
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
