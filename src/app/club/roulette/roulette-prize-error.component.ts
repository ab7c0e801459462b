import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { rouletteEvents } from './roulette-events';
import { RouletteSheetComponent } from './roulette-sheet.component';

/** Says that the prize could not be claimed. However the sheet is closed, the roulette asks for a turn again. */
@Component({
  selector: 'app-roulette-prize-error',
  imports: [IonButton, RouletteSheetComponent],
  template: `
    <app-roulette-sheet
      [heading]="isUnsure() ? 'Tu premio podría estar activo' : '¡Oh no, algo sucedió!'"
      (closed)="closed()"
    >
      <img src="assets/img/zelkoran-club/astronauta.svg" width="200" height="167" alt="" />
      <p>{{ isUnsure() ? 'Mira en tu inicio si ya lo tienes' : 'Inténtalo nuevamente' }}</p>
      <div class="mz-actions" ngProjectAs=".mz-actions">
        <ion-button (click)="volver()">{{ isUnsure() ? 'Entendido' : 'Reintentar' }}</ion-button>
      </div>
    </app-roulette-sheet>
  `,
  styles: `
    img {
      display: block;
      margin: auto;
    }

    p {
      text-align: center;
    }
  `,
})
export class RoulettePrizeErrorComponent {
  /** True when it is unknown whether the line has the prize. */
  readonly isUnsure = input(false);

  private readonly modals = inject(ModalController);
  private readonly events = rouletteEvents();

  constructor() {
    this.events.view('zelkoran club error girar', 'ZC_error_girar_view');
  }

  protected closed(): void {
    this.events.tap('zelkoran club', 'error girar-x', 'ZC_error_girar_cerrar_click');
  }

  protected volver(): void {
    void this.modals.dismiss();
    if (!this.isUnsure())
      this.events.tap('zelkoran club', 'error girar-reintentar', 'ZC_error_girar_reintentar_click');
  }
}
