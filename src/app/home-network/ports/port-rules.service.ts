import { inject, Injectable } from '@angular/core';
import { Observable, of, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService, Verdict } from '../../assistance/tickets/ticket-run.service';
import { isInFlight, TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { TicketsOfDayService } from '../tickets-of-day.service';
import { NatRuleOperation, PortForwardingRule } from './port-rule';

const SLOT = 'NATEO_PUERTOS';
/** The modem takes longer over its ports: milliseconds before a refused ticket is sent once more. */
const PAUSE = 3000;

/** The port rules on the modem of the selected home. */
@Injectable({ providedIn: 'root' })
export class PortRulesService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly homeTicket = inject(HomeTicketService);

  read(): Observable<TicketEnd<PortForwardingRule>> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.NATEO, 'REQUEST');
    return this.runs
      .run<PortForwardingRule>(this.ofDay.find(SLOT, reference) ?? ticket, {
        pause: PAUSE,
        waits: [Times.time_wait_status_nateo, Times.time_await_reintento_nateo],
        // only a modem that says so has no rules: ports may be open to the internet
        judge: ({ devices, ticketStatus }) => {
          if (devices?.length || ticketStatus === T.OK) return 'done';
          return isInFlight(ticketStatus) || ticketStatus === T.WSP_WIFI ? 'running' : 'adviser';
        },
      })
      .pipe(
        tap((end) => {
          if (end.end !== 'handled')
            this.ofDay.storeTicketId(SLOT, reference, end.end === 'done' ? end.id : undefined);
        }),
      );
  }

  change(
    operation: NatRuleOperation,
    rule: TroubleTicket['additionalData'],
  ): Observable<TicketEnd> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.NATEO, operation);
    if (!ticket) return of({ end: 'refused' });
    const body = { ...ticket, additionalData: [...ticket.additionalData, ...rule] };
    const waits =
      operation === 'DELETE'
        ? [Times.time_wait_status_nateo_update, Times.time_await_reintento_nateo_update]
        : [Times.time_wait_status_nateo_add, Times.time_await_reintento_nateo_add];
    return this.runs
      .run(body, { pause: PAUSE, waits, judge: judgeChange, cutsOff: true })
      .pipe(this.ofDay.forgetAround([SLOT], reference, waits));
  }
}

/** What has failed must not count as done: a port would stay open to the internet. */
function judgeChange({ ticketStatus }: TicketState): Verdict {
  switch (ticketStatus) {
    case T.WSP_WIFI:
    case T.FAULT:
    case T.GENERIC:
    case T.WHATSAPP:
      return 'adviser';
    case T.ERROR_BACKEND:
    case undefined:
      return 'running';
    default:
      return isInFlight(ticketStatus) ? 'running' : 'done';
  }
}
