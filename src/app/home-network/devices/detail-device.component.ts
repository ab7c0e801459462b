import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { sheetClose } from '../sheet-close';
import { ConnectedDevice } from './connected-device';

const FOLDER = 'assets/quorvandix/autogestion-hogar/dispositivos-wifi/';

/** Shows what is known of a device on the modem. */
@Component({
  selector: 'app-autogestion-detail-device',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header title="Edita el dispositivo" [backTo]="null" (back)="close()" />
    <ion-content>
      <main class="mz-page">
        <div class="mz-empty">
          <img class="icon" src="${FOLDER}dispo-icon-all-device.svg" alt="" />
          @if (device().status) {
            <p class="mz-lead">Estado: {{ device().status }}</p>
          }
        </div>
        @if (device().hostName) {
          <dl class="mz-card">
            <dt>Nombre del dispositivo</dt>
            <dd>{{ device().hostName }}</dd>
          </dl>
        }
        <dl class="mz-card mz-list">
          @for (line of lines(); track line[0]) {
            <div>
              <dt>{{ line[0] }}</dt>
              <dd>{{ line[1] }}</dd>
            </div>
          }
          @if (device().latencyLevel; as latency) {
            <div>
              <dt>Nivel de latencia de red</dt>
              <dd class="latency">
                <img class="mz-icon" src="${FOLDER}dett-device-wifi-signal.svg" alt="" />
                {{ latency.power }} - Nivel: {{ latency.status }}
              </dd>
            </div>
          }
        </dl>
      </main>
    </ion-content>
  `,
  styles: `
    .icon {
      width: 64px;
      aspect-ratio: 1;
    }

    dl {
      margin: 0;
      overflow-wrap: anywhere;

      &:empty {
        display: none;
      }
    }

    .mz-list > div {
      padding: var(--mz-3) 0;
    }

    dt {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    dd {
      margin: 0;
      font: var(--mz-strong);
    }

    .latency {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
    }
  `,
  host: { class: 'ion-page' },
})
export class AutogestionDetailDeviceComponent {
  readonly device = input.required<ConnectedDevice>();
  protected readonly close = sheetClose();
  protected readonly lines = computed(() => {
    const { ssid, deviceMac, deviceIp } = this.device();
    return [
      ['Conectado a la red', ssid],
      ['Dirección MAC', deviceMac],
      ['Dirección IP', deviceIp],
    ].filter(([, text]) => text);
  });
}
