import { Component, inject, OnInit } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { ProductService } from '../../core/products/product.service';
import { benefitEvents } from './benefit-events';

/** Explains how to change the e-mail address to which a benefit goes. */
@Component({
  selector: 'app-forgotten-email',
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="dismiss()">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/img/pantallas_dinamicas/pendiente.svg" alt="" />
        <h2 class="mz-display">¿Olvidaste tu correo?</h2>
        <p class="mz-lead">Para realizar el cambio de tu correo sigue estos pasos:</p>
        <ol class="mz-lead">
          <li>Cierra tu sesión</li>
          <li>En identifícate, ingresa a <b>olvidaste tu contraseña</b></li>
          <li>Ingresa los datos solicitados y realiza el cambio de tu correo</li>
        </ol>
      </div>
    </div>
  `,
  styles: `
    ol {
      margin: 0;
      padding-inline-start: var(--mz-5);
      text-align: start;
    }
  `,
})
export class ForgottenEmailComponent implements OnInit {
  private readonly modals = inject(ModalController);
  private readonly report = benefitEvents();
  private readonly product = inject(ProductService).selectedProduct.current;

  ngOnInit(): void {
    const dimension5 = this.product?.productName;
    this.report(['', 'view', 'popup correo', { dimension5 }]);
  }

  protected dismiss(): void {
    void this.modals.dismiss();
  }
}
