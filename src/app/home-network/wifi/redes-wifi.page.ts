import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, Subscription } from 'rxjs';
import { backTo } from '../../assistance/back-to';
import { FaultCardService } from '../../assistance/fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../../assistance/fault-card/fault-texts';
import { stepTo } from '../../assistance/fault-pages';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { HomeNetworkRoutes } from '../../core/constants/routes';
import { whileInView } from '../../core/in-view';
import { RouterService } from '../../core/navigation/router.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { DoneNoticeComponent } from '../done-notice.component';
import { HOME_NETWORK, handOff } from '../hand-off';
import { ModemWaitComponent } from '../modem-wait.component';
import { FIRM, FIRM_SHEET, oneSheet } from '../one-sheet';
import { CambioPasswordWifiComponent } from './cambio-password-wifi.component';
import { MoreInfoWifiComponent } from './more-info-wifi.component';
import { OptionHiddeShowWifiComponent } from './option-hidde-show-wifi.component';
import { getBandDescription, getNetworkVisibilityAction } from './visibility-texts';
import { WifiNetwork, WifiNetworksService } from './wifi-networks.service';

/** What a form or a sheet closes with: whether the modem has done it, or that nobody waits for it. */
type ChangeEnd = boolean | 'left' | null;

/** The networks of the home's modem, with their passwords. */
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
  private readonly card = inject(FaultCardService);
  private readonly record = inject(FaultRecordService);
  private readonly navigation = inject(RouterService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly stepTo = stepTo();
  private readonly handOff = handOff();
  private readonly open = oneSheet();
  /** Of the networks, then of their visibility; a new one ends the one before. */
  private run = Subscription.EMPTY;

  protected readonly back = backTo(HOME_NETWORK);
  /** Nothing while the modem is asked. */
  protected readonly networks = signal<readonly WifiNetwork[] | null>(null);
  /** By band, as far as it is known. */
  protected readonly statuses = signal<Readonly<Partial<Record<string, string>>>>({});
  protected readonly isLoadingState = signal(false);
  protected readonly opened = signal<string | null>(null);
  protected readonly toast = signal<{ title: string; text: string } | null>(null);

  protected readonly describe = getBandDescription;
  protected readonly visibilityAction = getNetworkVisibilityAction;

  constructor() {
    whileInView(() => {
      this.tagFirebase.setFirebaseAnalytics('home_redes_wifi');
      this.read();
      return { unsubscribe: () => this.run.unsubscribe() };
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

  protected async changeVisibility({ bandFrecuency }: WifiNetwork): Promise<void> {
    const isVisibled = this.statuses()[bandFrecuency] === 'VISIBLE';
    const [click, done, state] = isVisibled
      ? ['redes_ocultar_click', 'ocultar_red_ok', 'oculta']
      : ['redes_ver_click', 'mostrar_red_ok', 'visible'];
    this.tagFirebase.setFirebaseAnalytics(`${click}_${bandFrecuency}`);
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
      [`${HOME_NETWORK}/${HomeNetworkRoutes.dispositivos_wifi}`],
      'Dispositivos Conectados',
      { replaceUrl: true },
    );
  }

  protected openMoreInfo(): void {
    this.tagFirebase.setFirebaseAnalytics('redes_mas_click');
    void this.open('Tipos de redes', MoreInfoWifiComponent, {}, FIRM);
  }

  /** Who has not waited for a change leaves this page too: it may show what is no longer true. */
  private async followChange(
    end: ChangeEnd | undefined,
    toast: { title: string; text: string },
  ): Promise<void> {
    if (end === 'left') return void (await this.stepTo(HOME_NETWORK, true));
    if (end !== true) return;
    this.toast.set(toast);
    this.read();
  }

  private read(): void {
    this.networks.set(null);
    this.statuses.set({});
    this.isLoadingState.set(false);
    this.record.mergeStorageJson('usecase', TicketUseCase.CREDENCIALES);
    this.run.unsubscribe();
    this.run = this.service.read().subscribe((end) => void this.finish(end));
  }

  private readVisibility(): void {
    this.isLoadingState.set(true);
    this.run = this.service
      .readVisibility()
      .pipe(finalize(() => this.isLoadingState.set(false)))
      .subscribe((end) => {
        const found = (end.end === 'done' && end.state.devices) || [];
        this.statuses.set(
          Object.fromEntries(found.map(({ bandFrecuency, status }) => [bandFrecuency, status])),
        );
      });
  }

  private async finish(end: TicketEnd<WifiNetwork>): Promise<void> {
    const text = FaultMessages.BAD_REQ_GESTION_REDES;
    const more = text + FaultMessages.BAD_REQ_ATENTION_WHATSAPP;
    switch (end.end) {
      case 'done':
        if (end.state.devices?.length) {
          this.networks.set(end.state.devices);
          return this.readVisibility();
        }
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
