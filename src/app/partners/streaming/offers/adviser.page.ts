import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { streamingSites } from '../../../../environments/streaming';
import { Browser } from '../../../platform/browser';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ResultComponent } from '../../../shared/result/result.component';

/** Says that an adviser sells further sessions. */
@Component({
  selector: 'app-streaming-gowp',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/quorvandix/streaming/adviser.svg"
      heading="Adquiere una reproducción adicional"
      [lines]="[
        'Para continuar con tu compra te derivaremos con uno de nuestros asesores via Whatsapp.',
      ]"
    >
      <app-header title="Zelkoran TV app plus" backTo="/intranet/summary" />
      <ion-button (click)="goWhatsapp()">Ir a Whatsapp</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class StreamingAdviserPage {
  private readonly browser = inject(Browser);

  protected goWhatsapp(): void {
    this.browser.openOutside(streamingSites.adviser);
  }
}
