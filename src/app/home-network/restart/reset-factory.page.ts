import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Observable, takeUntil } from 'rxjs';
import { stepTo } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { backTo } from '../../assistance/back-to';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { focusSteps } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { RouterService } from '../../core/navigation/router.service';
import { NetworkStatus } from '../../platform/network';
import { HeaderComponent } from '../../shared/header/header.component';
import { keepPictures } from '../../shared/preload-image';
import { ResultComponent } from '../../shared/result/result.component';
import { failedRun, HOME_NETWORK } from '../hand-off';
import { LastingState } from '../lasting-runs';
import { ModemWaitComponent } from '../modem-wait.component';
import { FactoryResetService } from './factory-reset.service';
import { RestartsService } from './restarts.service';
import { RestartTime, RestartTimeComponent } from './restart-time.component';

/** Resets the modem to how it left the factory. */
@Component({
  selector: 'app-reset-factory',
  imports: [
    ModemWaitComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    RestartTimeComponent,
    ResultComponent,
  ],
  templateUrl: './reset-factory.page.html',
  styleUrl: './reset-factory.page.scss',
  host: { class: 'ion-page mz-plain' },
})
export class ResetFactoryPage {
  private readonly service = inject(FactoryResetService);
  private readonly restarts = inject(RestartsService).modem;
  private readonly stepTo = stepTo();
  private readonly record = inject(FaultRecordService);
  private readonly links = inject(LinkOpenerService);
  private readonly navigation = inject(RouterService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly failed = failedRun();
  private readonly left = pageLeft();

  protected readonly title = 'Restaurar ajustes de fábrica';
  protected readonly folder = 'assets/quorvandix/autogestion-hogar/reset-factory/';
  protected readonly back = backTo(`${HOME_NETWORK}/router-decos`);
  protected readonly isBusy = signal(false);
  protected readonly restored = signal(false);
  /** Time that is left; null until the modem begins with the reset. */
  protected readonly time = signal<RestartTime | null>(null);
  protected readonly isConnected = toSignal(inject(NetworkStatus).connected$);

  constructor() {
    focusSteps(computed(() => this.restored() || (this.isBusy() && (this.time() ? 2 : 1))));
    keepPictures(`${this.folder}router-resetting.svg`, `${this.folder}router-restored.svg`);
    whileInView(() => {
      this.record.mergeStorageJson('usecase', TicketUseCase.RESET_FACTORY);
      this.restored.set(false);
      const running = this.service.resets.find();
      if (running) this.follow(running);
      else this.tell('p1_view');
      return { unsubscribe: () => this.isBusy.set(false) };
    });
  }

  protected restore(): void {
    if (this.isBusy()) return;
    this.tell('p1_restaurar_click');
    if (this.restarts.isRunning()) return void this.stepTo(`${HOME_NETWORK}/deeplink/reset-modem`);
    this.restarts.forget(); // after a reset, the end of an earlier restart tells nothing
    this.follow(this.service.reset());
  }

  protected cancel(): void {
    this.tell('p1_cancelar_click');
    this.toMenu();
  }

  protected onNavigateRedesWifi(): void {
    this.tell('p3_configurar_click');
    this.open('redes-wifi/0/0', 'Redes wifi');
  }

  protected redirectToWhatsapp(): void {
    this.links.open(getUseCaseWhatsappLink(TicketUseCase.GESTION_HOGAR));
    this.toMenu();
  }

  private follow(reset$: Observable<LastingState>): void {
    this.isBusy.set(true);
    this.time.set(null);
    reset$.pipe(takeUntil(this.left)).subscribe((state) => {
      if (state.end !== 'waiting') return void this.finish(state);
      if (!this.time()) this.tell('p2_view');
      this.time.set(state.time);
    });
  }

  private async finish(end: TicketEnd): Promise<void> {
    this.service.resets.forget();
    if (end.end === 'done') {
      this.restored.set(true);
      return this.tell('p3_view');
    }
    await this.failed(TicketUseCase.RESET_FACTORY, end, (isOver) => this.isBusy.set(isOver));
    this.isBusy.set(false);
  }

  private toMenu(): void {
    this.open('router-decos', 'Router Deco');
  }

  private open(page: string, label: string): void {
    const extras = { replaceUrl: true };
    void this.navigation.navigateValidatingSuspension([`${HOME_NETWORK}/${page}`], label, extras);
  }

  private tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(`reinicio_router_${event}`);
  }
}
