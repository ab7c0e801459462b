import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Says that a product's cards could not be loaded. */
@Component({
  selector: 'app-no-cards',
  imports: [IonButton],
  template: `
    <section class="mz-card mz-empty" role="status">
      <img src="assets/img/empty_sad_phone.svg" alt="" />
      <b>No pudimos mostrar este servicio</b>
      <ion-button size="small" (click)="retry.emit()">Reintentar</ion-button>
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class NoCardsComponent {
  readonly retry = output();
}
