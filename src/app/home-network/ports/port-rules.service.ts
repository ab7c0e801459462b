import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketJudgement } from '../../assistance/tickets/ticket-run.service';
import { isInFlight, TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { NatRuleOperation, PortForwardingRule } from './port-rule';

const SLOT = 'NATEO_PUERTOS';
/** Milliseconds before a refused ticket is sent once more: the modem takes longer over its ports. */
const PAUSE = 3000;

/** Reads and changes the port rules on the modem of the selected home. */
@Injectable({ providedIn: 'root' })
export class PortRulesService {
  private readonly tickets = inject(HomeTicketService);

  read(): Observable<TicketEnd<PortForwardingRule>> {
    return this.tickets.read(SLOT, TicketUseCase.NATEO, {
      pause: PAUSE,
      waits: [Times.time_wait_status_nateo, Times.time_await_reintento_nateo],
      // an empty list counts only when the modem is done: otherwise open ports would stay hidden
      judge: ({ devices, ticketStatus }) => {
        if (devices?.length || ticketStatus === T.OK) return 'done';
        return isInFlight(ticketStatus) || ticketStatus === T.WSP_WIFI ? 'running' : 'adviser';
      },
    });
  }

  change(
    operation: NatRuleOperation,
    rule: TroubleTicket['additionalData'],
  ): Observable<TicketEnd> {
    const { ticket } = this.tickets.create(TicketUseCase.NATEO, operation);
    const body = ticket && { ...ticket, additionalData: [...ticket.additionalData, ...rule] };
    const waits =
      operation === 'DELETE'
        ? [Times.time_wait_status_nateo_update, Times.time_await_reintento_nateo_update]
        : [Times.time_wait_status_nateo_add, Times.time_await_reintento_nateo_add];
    return this.tickets.change(body, [SLOT], { pause: PAUSE, waits, judge: judgeChange });
  }
}

/**
 * Judges the state of a change. A failed change must not count as done: the customer would believe that a port is
 * closed while it is still open to the internet.
 */
function judgeChange({ ticketStatus }: TicketState): TicketJudgement {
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
