import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { catchError, EMPTY, Observable } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { SchedulePaymentService } from '../schedule-payment/schedule-payment.service';
import { paidProducts } from './paid-products';

/** Says that nothing is owed on the selected product. */
@Component({
  selector: 'app-up-to-date',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/reingenieria/img/up-to-date.svg"
      heading="Estas al día en el pago de tu servicio"
      [lines]="[products.join('<br />')]"
    >
      <app-header title="Pago de recibo" [backTo]="null" (click)="backHome()" />
      <ion-button (click)="backHome()">Volver a mi línea</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class UpToDatePage {
  private readonly analytics = inject(AnalyticsService);
  private readonly schedulePaymentService = inject(SchedulePaymentService);
  private readonly goHome = goHome();
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly products = paidProducts(this.product);

  constructor() {
    this.report('estas al dia en tus pagos');
    // skips the bills below, which would only say so again
    onBackKey(() => this.backHome());
    whileInView(() => this.askForSchedule().subscribe());
  }

  protected backHome(): void {
    void this.goHome();
    this.report('estas al dia en tus pagos - volver');
  }

  /** Asks whether automatic payment is offered, as pages of bills do. This page has no calendar that would show it. */
  private askForSchedule(): Observable<unknown> {
    const { product } = this;
    if (!product) return EMPTY;
    return this.schedulePaymentService
      .getFlagSchedulePayment(product)
      .pipe(catchError(() => EMPTY));
  }

  private report(label: string): void {
    const dimension3 = paidProducts(this.product, (number) => number).join('<br/>');
    void this.analytics.report({ gtm: ['pagos', 'view', label, { dimension3 }] });
  }
}
