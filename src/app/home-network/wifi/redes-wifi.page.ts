import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, Subscription } from 'rxjs';
import { stepTo } from '../../assistance/addresses';
import { backTo } from '../../assistance/back-to';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { focusSteps } from '../../core/focus-steps';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { DoneNoticeComponent } from '../done-notice.component';
import { failedRun, HOME_NETWORK } from '../hand-off';
import { ModemWaitComponent } from '../modem-wait.component';
import { FIRM, FIRM_SHEET, oneSheet } from '../one-sheet';
import { CambioPasswordWifiComponent } from './cambio-password-wifi.component';
import { MoreInfoWifiComponent } from './more-info-wifi.component';
import { OptionHiddeShowWifiComponent } from './option-hidde-show-wifi.component';
import {
  getBandDescription,
  getNetworkVisibilityAction,
  NetworkVisibility,
} from './visibility-texts';
import { WifiNetwork, WifiNetworksService } from './wifi-networks.service';

/**
 * Value with which a form or a sheet closes: whether the modem has made the change; "unanswered" when that is unknown;
 * "left" when the customer did not wait.
 */
type ChangeEnd = boolean | 'unanswered' | 'left' | null;

/** Lists the networks of the home's modem, with their passwords. */
@Component({
  selector: 'app-redes-wifi',
  imports: [
    DoneNoticeComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    ModemWaitComponent,
    RowComponent,
  ],
  templateUrl: './redes-wifi.page.html',
  styles: `
    article {
      display: grid;
      gap: var(--mz-3);

      &.hidden {
        border: 1.5px dashed var(--mz-edge);
        background: none;
      }

      > div {
        display: flex;
        gap: var(--mz-2);
      }
    }

    h2 {
      overflow-wrap: anywhere;
    }

    .strip {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
      font: var(--mz-small);
    }

    dl {
      display: grid;
      gap: var(--mz-1);
      margin: 0;
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      overflow-wrap: anywhere;

      .hidden > & {
        background: var(--mz-surface);
      }
    }

    dd {
      margin: 0;
      font: var(--mz-strong);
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
  private readonly record = inject(FaultRecordService);
  private readonly navigation = inject(RouterService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly stepTo = stepTo();
  private readonly failed = failedRun();
  private readonly open = oneSheet();
  /** Reads the networks, then their visibility; a new run ends the one before. */
  private run = Subscription.EMPTY;

  protected readonly back = backTo(HOME_NETWORK);
  /** Networks of the modem; null until the modem has answered. */
  protected readonly networks = signal<readonly WifiNetwork[] | null>(null);
  /** Visibility of the networks by band, as far as the modem tells it. */
  protected readonly statuses = signal<Readonly<Partial<Record<string, string>>>>({});
  protected readonly isLoadingState = signal(false);
  /** Index of the network that shows its password: two may share a band or a name. */
  protected readonly opened = signal<number | null>(null);
  protected readonly toast = signal<{ title: string; text: string } | null>(null);

  protected readonly describe = getBandDescription;
  protected readonly visibilityAction = getNetworkVisibilityAction;

  constructor() {
    focusSteps(computed(() => !!this.networks()));
    whileInView(() => {
      this.tagFirebase.setFirebaseAnalytics('home_redes_wifi');
      this.read();
      return { unsubscribe: () => this.run.unsubscribe() };
    });
  }

  protected statusOf({ bandFrecuency = '' }: WifiNetwork): NetworkVisibility {
    return this.statuses()[bandFrecuency];
  }

  protected toggle(index: number, network: WifiNetwork): void {
    const isOpen = this.opened() === index;
    this.opened.set(isOpen ? null : index);
    this.tell(isOpen ? 'redes_minimizar_datos_click' : 'redes_ver_datos_click', network);
  }

  protected async edit(body: WifiNetwork): Promise<void> {
    this.tell('redes_editar_click', body);
    const end = await this.open<ChangeEnd>(
      'Cambia el nombre o la contraseña',
      CambioPasswordWifiComponent,
      { body },
      FIRM,
    );
    await this.followChange(end, {
      title: 'Datos de red actualizados',
      text: 'Puedes reconectar tus dispositivos',
    });
  }

  protected async changeVisibility(network: WifiNetwork): Promise<void> {
    const { bandFrecuency } = network;
    const isVisibled = this.statusOf(network) === 'VISIBLE';
    const [click, done, state] = isVisibled
      ? ['redes_ocultar_click', 'ocultar_red_ok', 'oculta']
      : ['redes_ver_click', 'mostrar_red_ok', 'visible'];
    this.tell(click, network);
    const end = await this.open<ChangeEnd>(
      'Visibilidad de la red',
      OptionHiddeShowWifiComponent,
      { isVisibled, bandFrecuency },
      FIRM_SHEET,
    );
    if (end === true) this.tagFirebase.setFirebaseAnalytics(done);
    await this.followChange(end, {
      title: `La red ${bandFrecuency} ya está ${state}`,
      text: 'Solo puedes conectarte a esta red de forma manual.',
    });
  }

  protected openDevices(): void {
    this.tagFirebase.setFirebaseAnalytics('redes_disp_con_click');
    void this.navigation.navigateValidatingSuspension(
      [`${HOME_NETWORK}/dispositivos-wifi`],
      'Dispositivos Conectados',
      { replaceUrl: true },
    );
  }

  protected openMoreInfo(): void {
    this.tagFirebase.setFirebaseAnalytics('redes_mas_click');
    void this.open('Tipos de redes', MoreInfoWifiComponent, {}, FIRM);
  }

  /**
   * Tells the customer how a change has ended. When the customer did not wait for the end, this page closes, too: its
   * list may be out of date.
   */
  private async followChange(
    end: ChangeEnd | undefined,
    toast: { title: string; text: string },
  ): Promise<void> {
    if (end === 'left') return void (await this.stepTo(HOME_NETWORK, true));
    if (end === 'unanswered')
      return void (await this.failed(TicketUseCase.TOGGLE_BAND, { end, error: null }));
    this.toast.set(end === true ? toast : null); // an earlier notice would seem to be about this change
    if (end === true) this.read();
  }

  private read(): void {
    this.networks.set(null);
    this.statuses.set({});
    this.isLoadingState.set(false);
    this.record.mergeStorageJson('usecase', TicketUseCase.CREDENCIALES);
    this.run.unsubscribe();
    this.run = this.service.read().subscribe((end) => this.finish(end));
  }

  private readVisibility(): void {
    this.isLoadingState.set(true);
    this.run = this.service
      .readVisibility()
      .pipe(finalize(() => this.isLoadingState.set(false)))
      .subscribe((end) => {
        const found = (end.end === 'done' && end.state.devices) || [];
        this.statuses.set(
          Object.fromEntries(
            found.flatMap(({ bandFrecuency, status }) =>
              bandFrecuency ? [[bandFrecuency, status]] : [],
            ),
          ),
        );
      });
  }

  private tell(event: string, { bandFrecuency }: WifiNetwork): void {
    this.tagFirebase.setFirebaseAnalytics(bandFrecuency ? `${event}_${bandFrecuency}` : event);
  }

  private finish(end: TicketEnd<WifiNetwork>): void {
    if (end.end !== 'done' || !end.state.devices?.length)
      return void this.failed(TicketUseCase.CREDENCIALES, end);
    this.networks.set(end.state.devices);
    this.readVisibility();
  }
}
