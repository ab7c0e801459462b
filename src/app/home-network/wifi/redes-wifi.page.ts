import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Subscription } from 'rxjs';
import { backTo } from '../../assistance/back-to';
import { FaultCardService } from '../../assistance/fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../../assistance/fault-card/fault-texts';
import { stepTo } from '../../assistance/fault-pages';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { whileInView } from '../../core/in-view';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';

import { HeaderComponent } from '../../shared/header/header.component';
import { ProgressBarComponent } from '../../shared/loading/progress-bar.component';
import { HOME_NETWORK, handOff } from '../hand-off';
import { CambioPasswordWifiComponent } from './cambio-password-wifi.component';
import { WifiNetwork, WifiNetworksService } from './wifi-networks.service';

/** The networks of the home's modem, with their passwords. */
@Component({
  selector: 'app-redes-wifi',
  imports: [HeaderComponent, IonButton, IonContent, ProgressBarComponent],
  templateUrl: './redes-wifi.page.html',
  styles: `
    article {
      display: grid;
      gap: var(--mz-3);
    }

    dl {
      display: grid;
      gap: var(--mz-1);
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      overflow-wrap: anywhere;
    }

    dt {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'ion-page' },
})
export class RedesWifiPage {
  private readonly service = inject(WifiNetworksService);
  private readonly card = inject(FaultCardService);
  private readonly modals = inject(ModalOpenerService);
  private readonly record = inject(FaultRecordService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly stepTo = stepTo();
  private readonly handOff = handOff();
  private work = new Subscription();

  protected readonly back = backTo(HOME_NETWORK);
  /** Nothing while the modem is asked. */
  protected readonly networks = signal<readonly WifiNetwork[] | null>(null);
  protected readonly opened = signal<string | null>(null);
  protected readonly isChanged = signal(false);

  protected readonly describe = ({ bandFrecuency }: WifiNetwork) =>
    bandFrecuency.includes('2.4')
      ? 'Velocidad estándar. Es compatible con todos los dispositivos'
      : 'Es más rápida, pero algunos dispositivos no serán compatibles';

  constructor() {
    whileInView(() => {
      this.tagFirebase.setFirebaseAnalytics('home_redes_wifi');
      this.work = new Subscription();
      this.read();
      return this.work;
    });
  }

  protected toggle({ bandFrecuency }: WifiNetwork): void {
    const isOpen = this.opened() === bandFrecuency;
    this.opened.set(isOpen ? null : bandFrecuency);
    const event = isOpen ? 'redes_minimizar_datos_click' : 'redes_ver_datos_click';
    this.tagFirebase.setFirebaseAnalytics(`${event}_${bandFrecuency}`);
  }

  protected async edit(body: WifiNetwork): Promise<void> {
    this.tagFirebase.setFirebaseAnalytics(`redes_editar_click_${body.bandFrecuency}`);
    const modal = await this.modals.open(
      'Cambia el nombre o la contraseña',
      CambioPasswordWifiComponent,
      { body },
      { backdropDismiss: false },
    );
    const { data } = await modal.onWillDismiss<boolean | 'left'>();
    if (data === 'left') return void (await this.stepTo(HOME_NETWORK, true));
    this.isChanged.set(data === true);
    if (data === true) this.read();
  }

  private read(): void {
    this.networks.set(null);
    this.record.mergeStorageJson('usecase', TicketUseCase.CREDENCIALES);
    this.work.add(this.service.read().subscribe((end) => void this.finish(end)));
  }

  private async finish(end: TicketEnd<WifiNetwork>): Promise<void> {
    const text = FaultMessages.BAD_REQ_GESTION_REDES;
    const more = text + FaultMessages.BAD_REQ_ATENTION_WHATSAPP;
    switch (end.end) {
      case 'done':
        if (end.state.devices?.length) return this.networks.set(end.state.devices);
        return this.fail(text, FailOrigin.FAIL_OTHER);
      case 'refused':
        if (end.status && end.status !== 'ERROR_BACKEND')
          return void (await this.handOff(null, TicketUseCase.CREDENCIALES));
        return this.fail(text, FailOrigin.FAIL_BACKEND_CREAR);
      case 'failed':
        return this.fail(
          more,
          end.step === 'query' ? FailOrigin.FAIL_HTTP_STATUS : FailOrigin.FAIL_HTTP_CREAR,
        );
      case 'unanswered':
        return this.fail(more, FailOrigin.FAIL_HTTP_CREAR);
      case 'handled':
        return;
      default:
        await this.handOff(end.id, TicketUseCase.CREDENCIALES);
    }
  }

  private async fail(text: string, failOrigin: string): Promise<void> {
    const useCase = TicketUseCase.CREDENCIALES;
    const exit = await this.card.openHomeFailure(useCase, text, failOrigin, HOME_NETWORK);
    if (exit === 'whatsapp') await this.stepTo(HOME_NETWORK, true);
  }
}
