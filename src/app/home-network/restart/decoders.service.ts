import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService, Verdict } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { TicketsOfDayService } from '../tickets-of-day.service';

export interface Decoder {
  deviceIp: string;
}

/** Without one a decoder cannot be restarted. */
export const withAddress = ({ devices = [] }: TicketState<Decoder>) =>
  devices.filter(({ deviceIp }) => deviceIp);

const SLOT = 'LISTA_REFRESH_DECO';
const waits = [Times.time_wait_status_refreshDecos, Times.time_await_reitento_refreshDecos];

const judge = ({ ticketStatus }: TicketState): Verdict => {
  if (ticketStatus === TicketStatus.OK) return 'done';
  return ticketStatus === TicketStatus.WSP_WIFI ? 'adviser' : 'running';
};

/** The decoders of the selected home. */
@Injectable({ providedIn: 'root' })
export class DecodersService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly tickets = inject(HomeTicketService);

  /** A finished list without decoders is asked for once more. */
  list(): Observable<TicketEnd<Decoder>> {
    const { reference, ticket } = this.tickets.create(TicketUseCase.REFRESH);
    return this.runs
      .run<Decoder>(this.ofDay.find(SLOT, reference) ?? ticket, {
        waits,
        judge: (state) => {
          const verdict = judge(state);
          return verdict === 'done' && !withAddress(state).length ? 'running' : verdict;
        },
      })
      .pipe(
        tap((end) => {
          if (end.end !== 'handled')
            this.ofDay.storeTicketId(SLOT, reference, end.end === 'done' ? end.id : undefined);
        }),
      );
  }

  /** In the order in which they were chosen. */
  restartTicket(addresses: readonly string[]): TroubleTicket | null {
    const { ticket } = this.tickets.create(TicketUseCase.REFRESH, 'REFRESH');
    const list = { key: 'decoderlist', value: addresses.join(',') };
    return ticket && { ...ticket, additionalData: [...ticket.additionalData, list] };
  }
}
