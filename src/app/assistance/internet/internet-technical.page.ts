import { Component, inject } from '@angular/core';
import { Observable, of, switchMap } from 'rxjs';
import { assistanceSettings } from '../../../environments/assistance';
import { FaultPages } from '../addresses';
import { getInternetResetMessages } from '../diagnosis/reset-messages';
import { ResetMessage, ResetViewComponent } from '../diagnosis/reset-view.component';
import { TechnicalWait } from '../diagnosis/technical-wait';
import { FaultErrorDescriptions } from '../fault-errors';
import { TicketNames } from '../fault-events.service';
import { isInFlight, isInternetReset, TicketStatus as T } from '../tickets/ticket-status';
import { TicketsOfDayService } from '../tickets/tickets-of-day.service';
import { TicketUseCase } from '../tickets/use-cases';

const { min_reset_inicio, min_reset_solved } = assistanceSettings.timeReset;
const SOLVED: readonly string[] = [T.RESET_SOLVED, T.RESET_LENTITUD, T.RESET_WIFI_SOLVED];

/** Waits while the back end resets the modem, then until the customer can try the network. Asks whether it works. */
@Component({
  selector: 'app-internet-technical',
  imports: [ResetViewComponent],
  template: `
    <app-reset-view
      title="Internet"
      [back]="back"
      [message]="message()"
      [isRunning]="isRunning()"
      [asks]="asks()"
      [isBusy]="isBusy()"
      (worked)="answer($event)"
    >
      @if (secondsLeft() === null) {
        El tiempo estimado de reinicio de tu módem es de <b>3 minutos.</b>
      } @else if (isWifi) {
        El tiempo estimado de la validación en tu Wifi es
        <b>{{ clock(secondsLeft()!) }} minutos</b>
      } @else {
        Espera <b>{{ clock(secondsLeft()!) }} minutos</b> para confirmarnos que el reinicio
        funcionó.
      }
    </app-reset-view>
  `,
  host: { class: 'ion-page' },
})
export class InternetTechnicalPage extends TechnicalWait {
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly useCase = this.record.read('usecase');
  protected readonly isWifi = this.useCase === TicketUseCase.WIFI;
  protected readonly kind = 'RESET';
  protected readonly stepName = TicketNames.NAME_INTERNET;
  private messages: readonly ResetMessage[] = [];
  /** Milliseconds until the page came into view. */
  private setUp?: number;

  protected start(isRepeat = false): Observable<string> {
    this.tellStart();
    this.ofDay.forget(['DISPOSITIVOS_WIFI']); // they leave the modem's network, and join it again
    return this.ask().pipe(
      switchMap(({ state }) => {
        if ((!state || state.ticketStatus === T.WA_DEFAULT) && !isRepeat) return this.start(true);
        if (!state) return of(this.adviser('HTTP_ERROR'));
        if (state.ticketStatus === T.WA_DEFAULT) return this.giveUp();
        const { ticketStatus, preStatus } = state;
        this.messages = getInternetResetMessages(this.useCase, ticketStatus, preStatus);
        this.message.set(this.messages[0]);
        return isSolved(ticketStatus)
          ? this.confirm()
          : this.wait(min_reset_inicio * 60, () => this.finish());
      }),
    );
  }

  /** Asks the back end for the result, once the time of the reset is over. */
  private finish(): Observable<string> {
    return this.askTwice().pipe(
      switchMap(({ state, error }) => {
        if (!state) {
          this.tellFailure(error);
          return of(this.adviser('HTTP_ERROR'));
        }
        const { ticketStatus } = state;
        if (ticketStatus === T.WA_DEFAULT) return this.giveUp();
        if (isSolved(ticketStatus)) return this.confirm();
        if (!isInFlight(ticketStatus) && !isInternetReset(ticketStatus))
          return of(FaultPages.verdict(this.ticketId()));
        this.tellFailure(FaultErrorDescriptions.NO_STATUS_FCR);
        return of(this.adviser('RESET'));
      }),
    );
  }

  /** Waits until the customer can try the network, then asks whether it works. */
  private confirm(): Observable<never> {
    this.isRunning.set(this.isWifi);
    this.message.set(this.messages[1]);
    return this.wait(min_reset_solved * 60, () => this.question(this.messages[2]), true);
  }

  private giveUp(): Observable<string> {
    this.tellFailure(FaultErrorDescriptions.STATUS_ERROR_BACKEND);
    return of(this.adviser('ERROR_BACKEND'));
  }

  private tellStart(): void {
    const fibre = this.record.read('technology') === 'FTTH' ? ' - GPON' : '';
    const dimensions = this.events.dimensions('internet');
    this.setUp ??= performance.now() - this.began;
    this.events.loadTime(`Reinicio servicio internet${fibre}`, this.setUp, dimensions);
    this.events.internet('View_reinicio_sistema_internet', this.setUp);
    this.tell('view', 'Reinicio sistema');
  }

  protected tellAnswer(hasWorked: boolean): void {
    this.tell('Reinicio ¿Funcionó?', hasWorked ? 'Si' : 'No');
    this.events.internet(`${hasWorked ? 'SI' : 'NO'}_funciono_reinicio_sistema_click`);
  }

  private tell(action: string, label: string): void {
    const category = this.events.internetCategory('Analisis Internet');
    this.events.tagManager(category, action, label, this.events.dimensions('internet'));
  }
}

const isSolved = (status: string | undefined) => SOLVED.includes(status ?? '');
