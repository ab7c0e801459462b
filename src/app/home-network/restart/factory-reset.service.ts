import { inject, Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { TicketId, TicketState } from '../../assistance/tickets/ticket-records';
import { TicketJudgement, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import {
  GestionTicketSlot,
  TicketsOfDayService,
} from '../../assistance/tickets/tickets-of-day.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { LastingRuns, LastingState, LastingWork } from '../lasting-runs';

/** Answers of the modem that are out of date after a reset. */
const SLOTS: readonly GestionTicketSlot[] = [
  'CREDENTIAL_WIFI',
  'HIDDEN_VISIBLE_REDES',
  'DISPOSITIVOS_WIFI',
  'NATEO_PUERTOS',
  'LISTA_REFRESH_DECO',
];
const { time_wait_status_resetFactory: first, time_await_reitento_resetFactory: again } = Times;
const minutes = timeResetReboot.min_reset_inicio;
const waits = [0, again, again];

const isOver = (status?: string) => status === T.OK;
const hasBegun = (status?: string) =>
  isOver(status) || status === T.CREATED || status === T.IN_PROGRESS;

@Injectable({ providedIn: 'root' })
export class FactoryResetService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly tickets = inject(HomeTicketService);

  readonly resets = new LastingRuns(() => this.work(), this.ofDay.forgetAround(SLOTS));

  reset(): Observable<LastingState> {
    return this.resets.start(this.tickets.create(TicketUseCase.RESET_FACTORY).ticket);
  }

  /**
   * Tells how to follow a reset. The modem's first answer may say that the reset is done, or only that it has begun. In
   * both cases the countdown runs; when the reset had only begun, the modem is asked again after it.
   */
  private work(): LastingWork {
    let isUnreached = false;
    /** Each step asks a busy modem once more. A modem out of reach gets only one more try in the whole reset. */
    const judge = (isEnough: (status?: string) => boolean) => {
      let isRepeated = false;
      return ({ ticketStatus, preStatus }: TicketState): TicketJudgement => {
        if (ticketStatus === T.WSP_WIFI) return 'adviser';
        const isReached = preStatus === 'YES';
        if (isReached && isEnough(ticketStatus)) return 'done';
        if (!isReached && !isUnreached && ticketStatus !== T.WA_DEFAULT) isUnreached = true;
        else if (isRepeated) return 'adviser';
        else isRepeated = true;
        return 'running';
      };
    };
    const ask = (ticket: TicketId, isEnough: (status?: string) => boolean) =>
      this.runs.run(ticket, { waits, judge: judge(isEnough), cutsOff: true });
    return {
      due: [first, first + 2 * again],
      ask: (ticket) => ask(ticket, hasBegun),
      minutes: [minutes],
      confirm: (end) =>
        end.end === 'done' && !isOver(end.state.ticketStatus) ? ask(end.id, isOver) : of(end),
    };
  }
}
