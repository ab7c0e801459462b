import { Component } from '@angular/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { FaultPages } from '../../assistance/addresses';
import { getUseCaseWhatsappLink } from '../../assistance/adviser-links';
import { TicketId } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { nextTicketState } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- without an answer it is unknown whether the modem has restarted
import { isUnanswered } from '../../core/api/unanswered';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { keepPictures } from '../../shared/preload-image';
import { DeviceRestart } from './device-restart';
import { getRebootModemSteps, RebootStep as Step } from './reboot-steps';
import { MINIMISE, RestartSheetComponent } from './restart-sheet.component';

/** Events for closing each step; the steps that count down cannot be closed. */
const CLOSED = [
  'reiniciar_cerrar_click',
  '',
  '',
  'reiniciar_cerrar_click_exitoso',
  'reiniciar_cerar_click_fail',
];

/** Restarts the modem and waits for it. A customer who comes back to the page finds this sheet minimised. */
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
export class RebootModemComponent extends DeviceRestart {
  private readonly goHome = goHome();
  protected readonly steps = getRebootModemSteps;
  protected readonly views = ['reiniciando_view', 'reconectando_view'] as const;

  constructor() {
    super();
    keepPictures(MINIMISE, ...getRebootModemSteps.flatMap(({ img, icon }) => [img, icon]));
    this.record.mergeStorageJson('usecase', TicketUseCase.REBOOT);
    const running = this.restarts.modem.find();
    if (running) whileInView(() => this.follow(running));
    else this.tell('reiniciar_view');
  }

  protected close(): void {
    if (this.isLoading()) return this.isShortHeight.set(true); // only minimised: the modem restarts all the same
    this.tell(CLOSED[this.index()]);
    this.closed.emit();
  }

  protected sayYes(): void {
    switch (this.index()) {
      case Step.ASK:
        return this.restart();
      case Step.DONE:
        this.tell('reinicio_exitoso_si_click');
        return this.closed.emit();
      default:
        this.record.write('involvement', 'broadband');
        this.record.write('technology', null);
        this.tell('reinicio_fail_si_click');
        this.closed.emit();
        void this.stepTo(FaultPages.internetMenu);
    }
  }

  protected sayNo(): void {
    switch (this.index()) {
      case Step.ASK:
        this.tell('reiniciar_no_click');
        return this.closed.emit();
      case Step.DONE:
        this.tell('reinicio_exitoso_no_click');
        return this.index.set(Step.HELP);
      default:
        this.tell('reinicio_fail_no_click');
        this.links.open(getUseCaseWhatsappLink(TicketUseCase.NO_NAVEGA));
        this.closed.emit();
        void this.goHome();
    }
  }

  private restart(): void {
    if (this.isLoading()) return;
    this.tell('reiniciar_si_click');
    this.follow(this.restarts.restartModem());
  }

  protected async finish(end: TicketEnd): Promise<void> {
    this.restarts.modem.forget();
    const isDone = end.end === 'done' && end.state.preStatus !== 'NO';
    // without an answer the modem may have restarted: the customer must not read that it has failed
    const isUnknown = end.end === 'unanswered' || (end.end === 'failed' && isUnanswered(end.error));
    if (isDone || isUnknown) {
      this.isLoading.set(false);
      this.isShortHeight.set(false);
      this.index.set(isDone ? Step.DONE : Step.HELP);
      if (isDone) this.tell('reinicio_exitoso_view');
      return;
    }
    this.closed.emit();
    // when an adviser takes over at once, the ticket stays unchanged
    const open = 'state' in end && end.end !== 'adviser' ? end : null;
    const status = open && (await this.handOver(open.id, open.state.ticketStatus));
    const exit = await this.failed(TicketUseCase.REBOOT, end);
    if (open && exit !== 'main') await this.handOver(open.id, status);
  }

  /** Writes into the ticket that an adviser may take over. Returns the ticket's status after that. */
  private handOver(id: TicketId, status: string | null | undefined) {
    const next = nextTicketState(status);
    if (!next) return Promise.resolve(status);
    return firstValueFrom(
      this.tickets.actualizarTicketAverias(id, next).pipe(catchError(() => of(null))),
    ).then((reply) => reply?.ticketStatus ?? status);
  }
}
