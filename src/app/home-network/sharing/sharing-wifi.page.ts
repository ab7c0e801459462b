import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { stepTo } from '../../assistance/addresses';
import { backTo } from '../../assistance/back-to';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { HOME_NETWORK } from '../hand-off';
import { FIRM_SHEET, oneSheet } from '../one-sheet';
import { WifiNetwork, WifiNetworksService } from '../wifi/wifi-networks.service';
import { SharingSheetComponent } from './sharing-sheet.component';
import { QrCode, qrCode, wifiCode } from './wifi-code';

const FOLDER = 'assets/quorvandix/autogestion-hogar/';

/** Lets guests join the home's network: by a code, or by a message with its password. */
@Component({
  selector: 'app-sharing-wifi',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Compartir Wifi" [backTo]="back" quiet />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (network(); as network) {
          <section class="mz-card">
            <h2 class="mz-display">{{ network.ssid }}</h2>
            <p class="mz-lead">
              Contraseña: <b>{{ network.password }}</b>
            </p>
            @if (code(); as code) {
              <svg
                role="img"
                aria-label="Código QR de tu red"
                shape-rendering="crispEdges"
                [attr.viewBox]="'0 0 ' + code.size + ' ' + code.size"
              >
                <path [attr.d]="code.path" />
              </svg>
            }
          </section>
          <p class="mz-notice">
            <img class="mz-icon" src="${FOLDER}gestion-icon-info.svg" alt="" />
            <span>
              <b>Escanea el código QR</b><br />
              Podrás conectarte sin introducir contraseña. Cualquier persona con esté código QR
              podría averiguar la contraseña de red
            </span>
          </p>
        }
      </main>
    </ion-content>
    <ion-footer class="mz-raised">
      <div class="mz-actions">
        <ion-button (click)="openActionSheetSharing()">
          <img
            slot="start"
            class="mz-icon"
            src="${FOLDER}sharing-wifi/share-regular-white.svg"
            alt=""
          />
          Compartir por chat
        </ion-button>
        <ion-button fill="outline" (click)="leave()">Volver</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      display: grid;
      justify-items: center;
      gap: var(--mz-2);
      text-align: center;
      overflow-wrap: anywhere;
    }

    svg {
      width: min(255px, 100%);
      margin-top: var(--mz-3);
    }
  `,
  host: { class: 'ion-page' },
})
export class SharingWifiPage {
  private readonly networks = inject(WifiNetworksService);
  private readonly openSheet = oneSheet();
  private readonly stepTo = stepTo();

  protected readonly back = backTo(`${HOME_NETWORK}/redes-wifi/0/0`);
  /** Network to share: the first one with a known password. */
  protected readonly network = signal<WifiNetwork | null>(null);
  protected readonly code = signal<QrCode | null>(null);

  constructor() {
    whileInView(() => {
      const first = this.networks.known().find(({ password }) => password);
      if (!first) return void this.leave();
      this.network.set(first);
      void qrCode(wifiCode(first.ssid, first.password!)).then((code) => this.code.set(code));
      return undefined;
    });
  }

  protected openActionSheetSharing(): void {
    const network = this.network();
    if (!network) return;
    const body = { txt: network.ssid, pass: network.password };
    void this.openSheet('Compartir mi contraseña por', SharingSheetComponent, { body }, FIRM_SHEET);
  }

  protected leave(): void {
    void this.stepTo(this.back, true);
  }
}
