import { Component, inject, Injector } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { filter, merge } from 'rxjs';
import { whileInView } from '../../core/in-view';
import { DeeplinkService } from '../../core/links/deeplink.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { AppLinks } from '../../platform/app-links';
import { NetworkStatus } from '../../platform/network';
import { Phone } from '../../platform/phone';
import { ResultComponent } from '../result/result.component';

/** So long a network may come and go while a phone wakes up. */
const WAKING = 10_000;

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
    const network = inject(NetworkStatus);
    const links = inject(DeeplinkService);
    const { opened$ } = inject(AppLinks);
    const injector = inject(Injector);
    // a tapped notice may have started the app, and the home has not asked for it yet
    import('../../home/push-messages.service')
      .then((m) => injector.get(m.PushMessagesService).subscribeToPushNotifications())
      .catch(() => undefined); // a browser without a network: it has no notices
    whileInView(() => {
      spinner.hideExternalSpinner$(); // of the flow that needed the network
      const isWaking = Date.now() - this.startUp.begunAt < WAKING;
      // the network comes back for a link, or a link is followed once it is there
      return merge(network.connected$, opened$)
        .pipe(filter(() => network.connected && (isWaking || links.isWaiting)))
        .subscribe(() => this.startUp.open());
    });
  }

  protected goToStart(): void {
    if (this.phone.isAndroid) this.phone.exitApp();
    else this.startUp.open();
  }
}
