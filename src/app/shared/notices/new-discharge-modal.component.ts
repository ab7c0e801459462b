import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';

/** Asks the owner of a new line to wait: the line can do no transactions on its first day. */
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
  private readonly analytics = inject(AnalyticsService);
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  private readonly product = inject(ProductService).selectedProduct.current;

  ngOnInit(): void {
    const { documento, numero_cliente, tipo_cliente, tipo_producto, origen } = this.about();
    const dimensions = {
      dimension1: documento,
      dimension2: tipo_cliente,
      dimension3: numero_cliente,
      dimension4: origen,
      dimension5: tipo_producto,
    };
    void this.analytics.report({
      gtm: ['page_view', 'view', 'modal bienvenido', dimensions],
      firebasePlain: ['view_modal_bienvenido', this.about()],
    });
  }

  protected close(how: 'cerrar' | 'entendido'): void {
    void this.analytics.report({
      firebasePlain: [`modal_bienvenido_${how}_click`, this.about()],
    });
    void this.modals.dismiss();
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
