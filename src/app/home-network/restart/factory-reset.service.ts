import { inject, Injectable } from '@angular/core';
import { concat, defer, map, Observable, of, switchMap } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService, Verdict } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { LastingRuns } from '../lasting-runs';
import { GestionTicketSlot, TicketsOfDayService } from '../tickets-of-day.service';
import { RestartTime, restartTime } from './restart-time.component';

/** What a reset makes untrue. */
const SLOTS: readonly GestionTicketSlot[] = [
  'CREDENTIAL_WIFI',
  'HIDDEN_VISIBLE_REDES',
  'DISPOSITIVOS_WIFI',
  'NATEO_PUERTOS',
];
const { time_wait_status_resetFactory: first, time_await_reitento_resetFactory: again } = Times;
const minutes = timeResetReboot.min_reset_inicio;

/** The modem works on it; then how it ended. */
export type ResetState = { end: 'waiting'; time: RestartTime } | TicketEnd;

@Injectable({ providedIn: 'root' })
export class FactoryResetService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly tickets = inject(HomeTicketService);

  private readonly resets = new LastingRuns<ResetState>();

  /** Of the selected home: the one that runs, or whose end nobody has seen. */
  find(): Observable<ResetState> | undefined {
    return this.resets.find(this.tickets.create(TicketUseCase.RESET_FACTORY).reference);
  }

  /** The customer has seen how it has ended. */
  forget(): void {
    this.resets.forget(this.tickets.create(TicketUseCase.RESET_FACTORY).reference);
  }

  reset(): Observable<ResetState> {
    const { reference, ticket } = this.tickets.create(TicketUseCase.RESET_FACTORY);
    if (!ticket) return of({ end: 'refused' });
    return this.resets.start(reference, this.run(ticket, reference));
  }

  /** The modem gets its time whether it has answered or only begun; who has only begun is asked again. */
  private run(ticket: TroubleTicket, reference: string): Observable<ResetState> {
    let isUnreached = false;
    /** One repeat for a modem that is busy, and once in all one more for a modem out of reach. */
    const judge = (isEnough: (status?: string) => boolean) => {
      let isRepeated = false;
      return ({ ticketStatus, preStatus }: TicketState): Verdict => {
        if (ticketStatus === T.WSP_WIFI) return 'adviser';
        const isReached = preStatus === 'YES';
        if (isReached && isEnough(ticketStatus)) return 'done';
        if (!isReached && !isUnreached && ticketStatus !== T.WA_DEFAULT) isUnreached = true;
        else if (isRepeated) return 'adviser';
        else isRepeated = true;
        return 'running';
      };
    };
    const isOver = (status?: string) => status === T.OK;
    const hasBegun = (status?: string) =>
      isOver(status) || status === T.CREATED || status === T.IN_PROGRESS;

    const waits = [first, again, again];
    return this.runs.run(ticket, { waits, judge: judge(hasBegun) }).pipe(
      switchMap((end): Observable<ResetState> => {
        if (end.end !== 'done') return of(end);
        return concat(
          restartTime(minutes).pipe(map((time) => ({ end: 'waiting' as const, time }))),
          isOver(end.state.ticketStatus)
            ? of(end)
            : defer(() => this.runs.run(end.id, { waits, judge: judge(isOver) })),
        );
      }),
      this.ofDay.forgetAround(SLOTS, reference, [...waits, minutes * 60_000]),
    );
  }
}
