import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { whileInView } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { Phone } from '../../platform/phone';
import { ResultComponent } from '../result/result.component';

/** Takes the place of whatever needed the network. */
@Component({
  selector: 'app-offline',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/auth-tobe/cat-disconnected-modem.svg"
      heading="¡Oh no, parece qué no tienes conexión!"
      [lines]="['Asegúrate de estar conectado a una red e inténtalo nuevamente']"
    >
      <ion-button (click)="goToStart()">Entiendo</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class OfflinePage {
  private readonly phone = inject(Phone);
  private readonly startUp = inject(StartUpService);

  constructor() {
    const spinner = inject(ExternalSpinnerService);
    whileInView(() => {
      spinner.hideExternalSpinner$(); // of the flow that needed the network
      return { unsubscribe: () => undefined };
    });
  }

  protected goToStart(): void {
    if (this.phone.isAndroid) this.phone.exitApp();
    else this.startUp.open();
  }
}
