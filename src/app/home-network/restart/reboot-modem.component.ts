import { Component, computed, inject, output, signal } from '@angular/core';
import { catchError, firstValueFrom, of, takeUntil } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { FaultPages, stepTo } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { FaultTicketService } from '../../assistance/tickets/fault-ticket.service';
import { getParseBodyCreate } from '../../assistance/tickets/ticket-body';
import { TicketId, TicketState } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { nextTicketState, TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { Once } from '../../core/once';
import { ProductService } from '../../core/products/product.service';
import { failedRun } from '../hand-off';
import { getRebootModemSteps, RebootStep as Step } from './reboot-steps';
import { RestartSheetComponent } from './restart-sheet.component';
import { RestartTime, restartTimes } from './restart-time.component';

/** What closing each step is called; of the steps that count down nothing closes them. */
const CLOSED = [
  'reiniciar_cerrar_click',
  '',
  '',
  'reiniciar_cerrar_click_exitoso',
  'reiniciar_cerar_click_fail',
];

/** Restarts the modem and waits for it. Leaving the page ends the wait; the modem restarts all the same. */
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

  private readonly runs = inject(TicketRunService);
  private readonly tickets = inject(FaultTicketService);
  private readonly record = inject(FaultRecordService);
  private readonly links = inject(LinkOpenerService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly failed = failedRun();
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();
  private readonly left = pageLeft();
  private readonly once = new Once<TicketEnd<never>>();

  private readonly index = signal<number>(Step.ASK);
  protected readonly step = computed(() => getRebootModemSteps[this.index()]);
  protected readonly isLoading = signal(false);
  readonly isShortHeight = signal(false);
  protected readonly time = signal<RestartTime | null>(null);

  constructor() {
    this.record.mergeStorageJson('usecase', TicketUseCase.REBOOT);
    this.tell('reiniciar_view');
  }

  protected close(): void {
    this.tell(CLOSED[this.index()]);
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
    this.isLoading.set(true);
    this.tell('reiniciar_si_click');
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current;
    const judge = ({ ticketStatus, preStatus }: TicketState) => {
      if (preStatus === 'NO' || ticketStatus === T.OK) return 'done';
      return ticketStatus === T.WSP_WIFI ? 'adviser' : 'running';
    };
    this.runs
      .run(getParseBodyCreate(customer, product, TicketUseCase.REBOOT), {
        once: this.once,
        waits: [Times.time_wait_status_rebootModem, Times.time_await_reitento_rebootModem],
        judge,
      })
      .pipe(takeUntil(this.left))
      .subscribe((end) => void this.finish(end));
  }

  private async finish(end: TicketEnd): Promise<void> {
    if (end.end === 'done' && end.state.preStatus !== 'NO') return this.wait();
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

  private wait(): void {
    this.isLoading.set(false);
    const { min_reset_inicio, min_reset_reconectando } = timeResetReboot;
    restartTimes(min_reset_inicio, min_reset_reconectando)
      .pipe(takeUntil(this.left))
      .subscribe({
        next: ({ step, time }) => {
          if (step !== this.index())
            this.tell(step === Step.RESTARTING ? 'reiniciando_view' : 'reconectando_view');
          this.index.set(step);
          this.time.set(time);
        },
        complete: () => {
          this.isShortHeight.set(false);
          this.index.set(Step.DONE);
          this.tell('reinicio_exitoso_view');
        },
      });
  }

  private end(): void {
    this.closed.emit();
  }

  private tell(event: string): void {
    if (event) this.tagFirebase.setFirebaseAnalytics(event);
  }
}
