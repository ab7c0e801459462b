import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';

@Component({
  selector: 'app-new-discharge-modal',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="close('cerrar')">
        <img class="mz-icon" src="assets/auth-tobe/close.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/icon/svg/no-benefits.svg" alt="" />
        <h2 class="mz-display">Aún no es posible realizar esta&nbsp;transacción</h2>
        <p class="mz-lead">
          En máximo 24&nbsp;horas podrás realizar esta y más transacciones en la app Mi Zelkoran
        </p>
        <p class="mz-lead">Estamos terminando de configurar tu cuenta</p>
      </div>
      <div class="mz-actions">
        <ion-button (click)="close('entendido')">Entiendo</ion-button>
      </div>
    </div>
  `,
})
export class NewDischargeModalComponent implements OnInit {
  readonly origin = input('');

  private readonly modals = inject(ModalController);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly product = inject(ProductService).selectedProduct.current;

  ngOnInit(): void {
    const { documento, numero_cliente, tipo_cliente, tipo_producto, origen } = this.about();
    void this.gtmService.pushGTM('page_view', 'view', 'modal bienvenido', {
      dimension1: documento,
      dimension2: tipo_cliente,
      dimension3: numero_cliente,
      dimension4: origen,
      dimension5: tipo_producto,
    });
    this.report('view_modal_bienvenido');
  }

  protected close(how: 'cerrar' | 'entendido'): void {
    this.report(`modal_bienvenido_${how}_click`);
    void this.modals.dismiss();
  }

  private report(event: string): void {
    this.firebaseAnalytics.logGenericFirebaseEvent(event, this.about());
  }

  private about() {
    return {
      documento: this.customer?.documentNumber,
      numero_cliente: this.product?.identifier,
      tipo_cliente: this.product?.productName,
      tipo_producto: this.product?.values?.name,
      origen: this.origin(),
    };
  }
}
