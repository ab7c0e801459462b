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

/** Milliseconds for which the network may come and go while a phone wakes up. */
const WAKING = 10_000;

/** Replaces a page that needed the network. */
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
    // a tapped push message may have started the app, and the home has not subscribed to them yet
    import('../../home/push-messages.service')
      .then((m) => injector.get(m.PushMessagesService).subscribeToPushNotifications())
      .catch(() => undefined); // only a browser has to load this code; it has no push messages
    whileInView(() => {
      spinner.hideExternalSpinner$(); // raised by the flow that needed the network
      const isWaking = Date.now() - this.startUp.begunAt < WAKING;
      // starts when there is a network, and either a link waits or the phone has just woken up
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
