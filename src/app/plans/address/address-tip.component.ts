import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { HogarService } from '../home/hogar.service';
import { ServiceAddressService } from './service-address.service';

/** Where the exact address stands: on the bills that everybody gets. */
@Component({
  selector: 'app-pop-up-find-address',
  template: `
    <div class="mz-sheet-body">
      <button aria-label="Cerrar" (click)="close()">
        <img class="mz-icon" src="assets/auth-tobe/close.svg" alt="" />
      </button>
      <h2 class="mz-display">¿Dónde encontrar mi dirección exacta?</h2>
      <p>Ubique la dirección en su <b>recibo de Luz o Agua.</b></p>
      <img class="mz-picture" src="assets/icon/svg/shop/address-on-bill.svg" alt="" />
      <p class="mz-notice">
        <img class="mz-icon" src="assets/icon/svg/icon-alert-info.svg" alt="" />
        <span>
          <b>Recuerda que es muy importante contar con tu dirección actualizada</b> para que puedas
          contar con nuestros mejores servicios.
        </span>
      </p>
    </div>
  `,
  styles: `
    button {
      position: absolute;
      top: 8px;
      right: 8px;
      display: grid;
      place-items: center;
      width: var(--mz-target);
      height: var(--mz-target);
    }

    h2 {
      padding-inline-end: var(--mz-target);
    }
  `,
})
export class AddressTipComponent {
  private readonly modals = inject(ModalController);
  private readonly hogarService = inject(HogarService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly flow = inject(ServiceAddressService).flowName;

  constructor() {
    this.log('migra_verifica_toolkit');
  }

  protected close(): void {
    this.log('migra_verifica_toolkit_cerrar');
    void this.modals.dismiss();
  }

  private log(event: string): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    if (product)
      this.hogarService.setFirebaseHogarDimensions(event, product, customer, { flow: this.flow });
  }
}
