import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { backTo } from '../../assistance/back-to';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { focusSteps } from '../../core/focus-steps';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { failedRun, HOME_NETWORK } from '../hand-off';
import { ModemWaitComponent } from '../modem-wait.component';
import { FIRM, oneSheet } from '../one-sheet';
import { ConnectedDevice } from './connected-device';
import { ConnectedDevicesService } from './connected-devices.service';
import { AutogestionDetailDeviceComponent } from './detail-device.component';

const FOLDER = 'assets/quorvandix/autogestion-hogar/dispositivos-wifi/';

/** Lists the devices on the home's modem. */
@Component({
  selector: 'app-dispositivos-wifi',
  imports: [HeaderComponent, IonContent, ModemWaitComponent],
  template: `
    <app-header title="Mis dispositivos" [backTo]="back" quiet />
    <ion-content>
      <main class="mz-page">
        @if (devices(); as devices) {
          @if (devices.length) {
            <div class="mz-card mz-list">
              @for (device of devices; track $index) {
                @let isInactive = device.status === 'Inactivo';
                <button class="mz-row" (click)="showDetail(device)">
                  <img
                    width="32"
                    height="32"
                    [src]="
                      isInactive
                        ? '${FOLDER}icon-device-inactive.svg'
                        : '${FOLDER}dispo-icon-all-device.svg'
                    "
                    alt=""
                  />
                  <span>
                    @if (device.status) {
                      <span class="mz-badge" [class.inactive]="isInactive">
                        {{ device.status }}
                      </span>
                    }
                    <b>{{ device.hostName }}</b>
                    <small>{{ device.ssid }}</small>
                  </span>
                  <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
                </button>
              }
            </div>
          } @else {
            <div class="mz-card mz-empty">
              <img class="icon" src="${FOLDER}dispo-icon-all-device.svg" alt="" />
              <p>No tienes dispositivos contectados a tu red.</p>
            </div>
          }
        } @else {
          <app-modem-wait operation="DEVICES" />
        }
      </main>
    </ion-content>
  `,
  styles: `
    b,
    small {
      overflow-wrap: anywhere;
    }

    .mz-badge {
      margin-bottom: var(--mz-1);

      &.inactive {
        background: var(--mz-canvas);
        color: var(--mz-text-soft);
      }
    }

    .icon {
      width: 64px;
      aspect-ratio: 1;
    }
  `,
  host: { class: 'ion-page' },
})
export class DispositivosWifiPage {
  private readonly service = inject(ConnectedDevicesService);
  private readonly record = inject(FaultRecordService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly failed = failedRun();
  private readonly open = oneSheet();

  protected readonly back = backTo(HOME_NETWORK);
  /** Devices on the modem; null until the modem has answered. */
  protected readonly devices = signal<readonly ConnectedDevice[] | null>(null);

  constructor() {
    focusSteps(computed(() => !!this.devices()));
    whileInView(() => {
      this.tagFirebase.setFirebaseAnalytics('mis_dispositivos_view');
      this.record.mergeStorageJson('usecase', TicketUseCase.DISPOSITIVOS);
      return this.service.read().subscribe((end) => this.finish(end));
    });
  }

  protected showDetail(device: ConnectedDevice): void {
    this.tagFirebase.setFirebaseAnalytics('mis_dispositivos_editar_click');
    void this.open('Edita el dispositivo', AutogestionDetailDeviceComponent, { device }, FIRM);
  }

  private finish(end: TicketEnd<ConnectedDevice>): void {
    if (end.end === 'done') this.devices.set(end.state.devices ?? []);
    else void this.failed(TicketUseCase.DISPOSITIVOS, end);
  }
}
