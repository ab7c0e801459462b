import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { whileInView } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { Phone } from '../../platform/phone';

/** Takes the place of whatever needed the network. */
@Component({
  selector: 'app-offline',
  imports: [IonButton, IonContent, IonFooter],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/img/auth-tobe/cat-disconnected-modem.svg" alt="" />
          <h1 class="mz-display">¡Oh no, parece qué no tienes conexión!</h1>
          <p class="mz-lead">Asegúrate de estar conectado a una red e inténtalo nuevamente</p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="goToStart()">Entiendo</ion-button>
      </div>
    </ion-footer>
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
