import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';

/** Tells why a prepaid line cannot become a postpaid one now. It closes with the role "icon" or "button". */
@Component({
  selector: 'app-plan-stopper-sheet',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="close('icon')">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img [src]="picture()" alt="" />
        <h2 class="mz-display">{{ header() }}</h2>
        <p class="mz-lead">{{ body() }}</p>
        @if (code()) {
          <p class="mz-lead">
            Código de atención:<br />
            <b>{{ code() }}</b>
          </p>
        }
      </div>
      <div class="mz-actions">
        <ion-button (click)="close('button')">Volver a mi línea</ion-button>
      </div>
    </div>
  `,
})
export class PlanStopperSheetComponent {
  readonly picture = input('');
  readonly header = input('');
  readonly body = input('');
  /** Code of the order that is under way. */
  readonly code = input('');

  private readonly modals = inject(ModalController);

  protected close(role: 'icon' | 'button'): void {
    void this.modals.dismiss('option', role);
  }
}
