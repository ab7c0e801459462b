import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';

export interface AlertButton {
  name: string;
  value: string;
}

/** Asks the customer to confirm a cancellation. It closes with the value of the button that was pressed. */
@Component({
  selector: 'app-modal-pop-up-alert-baja',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="close('close')">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <img class="picture" [src]="imagen()" alt="" />
      <h1 class="mz-display">{{ header() }}</h1>
      <p class="mz-lead" [innerHTML]="body()"></p>
      <div class="mz-actions">
        <ion-button (click)="close(bottomFirst().value)">{{ bottomFirst().name }}</ion-button>
        <ion-button fill="outline" (click)="close(bottomSecond().value)">
          {{ bottomSecond().name }}
        </ion-button>
      </div>
    </div>
  `,
  styles: `
    .mz-sheet-body {
      justify-items: center;
      text-align: center;
    }

    .picture {
      height: 64px;
    }
  `,
})
export class CancellationAlertComponent {
  readonly header = input('');
  /** Text, which may hold line breaks. */
  readonly body = input('');
  readonly imagen = input('');
  readonly bottomFirst = input.required<AlertButton>();
  readonly bottomSecond = input.required<AlertButton>();

  private readonly modals = inject(ModalController);

  protected close(role: string): void {
    void this.modals.dismiss('option', role);
  }
}
