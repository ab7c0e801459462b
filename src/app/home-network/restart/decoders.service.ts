import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';

export interface Decoder {
  deviceIp: string;
}

/** Decoders with an address: without one they cannot be restarted. */
export const withAddress = ({ devices = [] }: TicketState<Decoder>) =>
  devices.filter(({ deviceIp }) => deviceIp);

/** Lists the decoders of the selected home, and makes the ticket that restarts them. */
@Injectable({ providedIn: 'root' })
export class DecodersService {
  private readonly tickets = inject(HomeTicketService);

  /** Asks for the decoders. After an empty list it asks once more. */
  list(): Observable<TicketEnd<Decoder>> {
    return this.tickets.read('LISTA_REFRESH_DECO', TicketUseCase.REFRESH, {
      waits: [Times.time_wait_status_refreshDecos, Times.time_await_reitento_refreshDecos],
      judge: (state) => {
        if (state.ticketStatus === TicketStatus.WSP_WIFI) return 'adviser';
        const isDone = state.ticketStatus === TicketStatus.OK && withAddress(state).length > 0;
        return isDone ? 'done' : 'running';
      },
    });
  }

  /** Ticket that restarts decoders, in the order in which they were chosen. */
  restartTicket(addresses: readonly string[]): TroubleTicket | null {
    const { ticket } = this.tickets.create(TicketUseCase.REFRESH, 'REFRESH');
    const list = { key: 'decoderlist', value: addresses.join(',') };
    return ticket && { ...ticket, additionalData: [...ticket.additionalData, list] };
  }
}
