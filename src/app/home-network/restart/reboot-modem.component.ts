import { Component, computed, inject, model, output, signal } from '@angular/core';
import { catchError, firstValueFrom, Observable, of, Subscription, takeUntil } from 'rxjs';
import { FaultPages, stepTo } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { FaultTicketService } from '../../assistance/tickets/fault-ticket.service';
import { TicketId } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { nextTicketState } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { isUnanswered } from '../../core/api/unanswered';
import { goHome } from '../../core/go-home';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { keepPictures } from '../../shared/preload-image';
import { failedRun } from '../hand-off';
import { getRebootModemSteps, RebootStep as Step } from './reboot-steps';
import { MINIMISE, RestartSheetComponent } from './restart-sheet.component';
import { RestartState, RestartsService } from './restarts.service';
import { RestartTime } from './restart-time.component';

/** What closing each step is called; of the steps that count down nothing closes them. */
const CLOSED = [
  'reiniciar_cerrar_click',
  '',
  '',
  'reiniciar_cerrar_click_exitoso',
  'reiniciar_cerar_click_fail',
];

/** Restarts the modem and waits for it. Who comes back to the page finds it minimised. */
@Component({
  selector: 'app-autogestion-detail',
  imports: [RestartSheetComponent],
  template: `
    <app-restart-sheet
      label="Reinicio del módem"
      [step]="step()"
      [isLoading]="isLoading()"
      [time]="time()"
      [(isShortHeight)]="isShortHeight"
      (closed)="close()"
      (primary)="sayYes()"
      (secondary)="sayNo()"
    />
  `,
})
export class RebootModemComponent {
  readonly closed = output();

  private readonly restarts = inject(RestartsService);
  private readonly tickets = inject(FaultTicketService);
  private readonly record = inject(FaultRecordService);
  private readonly links = inject(LinkOpenerService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly failed = failedRun();
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();
  private readonly left = pageLeft();

  private readonly index = signal<number>(Step.ASK);
  protected readonly step = computed(() => getRebootModemSteps[this.index()]);
  protected readonly isLoading = signal(false);
  readonly isShortHeight = model(false);
  protected readonly time = signal<RestartTime | null>(null);

  constructor() {
    keepPictures(MINIMISE, ...getRebootModemSteps.map(({ img }) => img));
    this.record.mergeStorageJson('usecase', TicketUseCase.REBOOT);
    const running = this.restarts.find('modem');
    if (running) whileInView(() => this.follow(running));
    else this.tell('reiniciar_view');
  }

  protected close(): void {
    this.tell(CLOSED[this.index()]);
    if (this.isLoading()) return this.isShortHeight.set(true);
    this.end();
  }

  protected sayYes(): void {
    switch (this.index()) {
      case Step.ASK:
        return this.restart();
      case Step.DONE:
        this.tell('reinicio_exitoso_si_click');
        return this.end();
      default:
        this.record.write('involvement', 'broadband');
        this.record.write('technology', null);
        this.tell('reinicio_fail_si_click');
        this.end();
        void this.stepTo(FaultPages.internetMenu);
    }
  }

  protected sayNo(): void {
    switch (this.index()) {
      case Step.ASK:
        this.tell('reiniciar_no_click');
        return this.end();
      case Step.DONE:
        this.tell('reinicio_exitoso_no_click');
        return this.index.set(Step.HELP);
      default:
        this.tell('reinicio_fail_no_click');
        this.links.open(getUseCaseWhatsappLink(TicketUseCase.NO_NAVEGA));
        this.end();
        void this.goHome();
    }
  }

  private restart(): void {
    if (this.isLoading()) return;
    this.tell('reiniciar_si_click');
    this.follow(this.restarts.restartModem());
  }

  private follow(restart$: Observable<RestartState>): Subscription {
    this.isLoading.set(true);
    return restart$.pipe(takeUntil(this.left)).subscribe((state) => {
      if (state.end !== 'waiting') return void this.finish(state);
      const { step, time } = state;
      this.isLoading.set(false);
      if (step !== this.index())
        this.tell(step === Step.RESTARTING ? 'reiniciando_view' : 'reconectando_view');
      this.index.set(step);
      this.time.set(time);
    });
  }

  private async finish(end: TicketEnd): Promise<void> {
    this.restarts.forget('modem');
    const isDone = end.end === 'done' && end.state.preStatus !== 'NO';
    // without an answer it may have restarted all the same: nobody says that it has not
    const isUnknown = end.end === 'unanswered' || (end.end === 'failed' && isUnanswered(end.error));
    if (isDone || isUnknown) {
      this.isLoading.set(false);
      this.isShortHeight.set(false);
      this.index.set(isDone ? Step.DONE : Step.HELP);
      return this.tell(isDone ? 'reinicio_exitoso_view' : '');
    }
    this.end();
    // an adviser at once gets the ticket as it is
    const open = 'state' in end && end.end !== 'adviser' ? end : null;
    const status = open && (await this.hand(open.id, open.state.ticketStatus));
    const exit = await this.failed(TicketUseCase.REBOOT, end);
    if (open && exit !== 'main') await this.hand(open.id, status);
  }

  /** The ticket learns that an adviser may take over; what it says then. */
  private hand(id: TicketId, status: string | null | undefined) {
    const next = nextTicketState(status);
    if (!next) return Promise.resolve(status);
    return firstValueFrom(
      this.tickets.actualizarTicketAverias(id, next).pipe(catchError(() => of(null))),
    ).then((reply) => reply?.ticketStatus ?? status);
  }

  private end(): void {
    this.closed.emit();
  }

  private tell(event: string): void {
    if (event) this.tagFirebase.setFirebaseAnalytics(event);
  }
}
