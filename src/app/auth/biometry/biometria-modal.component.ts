import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

@Component({
  selector: 'app-biometria-modal',
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="modals.dismiss()">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/icon/svg/biometria/lock.svg" alt="" />
        <h2 class="mz-display">¿Por qué hacemos esto?</h2>
        <p class="mz-lead">
          Por tu seguridad validaremos que todas las operaciones las realice el titular de la línea.
        </p>
        <p class="mz-lead">Gracias por confiar en Zelkoran.</p>
      </div>
    </div>
  `,
})
export class BiometriaModalComponent {
  protected readonly modals = inject(ModalController);
}
