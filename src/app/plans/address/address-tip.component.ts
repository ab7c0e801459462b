import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { AddressEvents } from './address-events.service';
import { ServiceAddressService } from './service-address.service';

/** Tells where to find the exact address: on the bills for electricity or water. */
@Component({
  selector: 'app-pop-up-find-address',
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="close()">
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
    h2 {
      padding-inline-end: var(--mz-target);
    }
  `,
})
export class AddressTipComponent {
  private readonly modals = inject(ModalController);
  private readonly events = inject(AddressEvents);
  private readonly flow = inject(ServiceAddressService).flowName;

  constructor() {
    this.events.logAs('migra_verifica_toolkit', { flow: this.flow });
  }

  protected close(): void {
    this.events.logAs('migra_verifica_toolkit_cerrar', { flow: this.flow });
    void this.modals.dismiss();
  }
}
