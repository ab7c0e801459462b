import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { FaultCardExit } from './fault-card-events';

/** Card that says how a diagnosis, or an operation of the home network, has gone. */
@Component({
  selector: 'app-modal-averias',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="leave('closed')">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img [src]="imagen()" alt="" />
        @if (body()) {
          <h2 class="mz-display">{{ body() }}</h2>
        }
        <p class="mz-lead" [innerHTML]="footer()"></p>
      </div>
      <div class="mz-actions">
        <ion-button (click)="leave('main')">{{ bottom() }}</ion-button>
        @if (showBtnWhatsapp()) {
          <ion-button fill="outline" (click)="leave('whatsapp')">IR A WHATSAPP</ion-button>
        }
      </div>
    </div>
  `,
})
export class ModalAveriasComponent {
  readonly body = input('');
  /** Text of the message, with bold words. */
  readonly footer = input('');
  /** Label of the main button. */
  readonly bottom = input('');
  readonly imagen = input('');
  readonly showBtnWhatsapp = input(false);

  private readonly modals = inject(ModalController);

  protected leave(exit: FaultCardExit): void {
    void this.modals.dismiss(undefined, exit);
  }
}
