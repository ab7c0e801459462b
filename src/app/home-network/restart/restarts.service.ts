import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { HomeNetworkTimings as Times, timeResetReboot } from '../../../environments/home-network';
import { TicketState } from '../../assistance/tickets/ticket-records';
import { TicketJudgement, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketsOfDayService } from '../../assistance/tickets/tickets-of-day.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { LastingRuns, LastingState } from '../lasting-runs';
import { DecodersService } from './decoders.service';

export type RestartableDevice = 'modem' | 'decoders';

/** True when the modem was out of reach. For decoders the back end does not say that. */
const isOutOfReach = (device: RestartableDevice, { preStatus }: TicketState) =>
  device === 'modem' && preStatus === 'NO';

const { min_reset_inicio: off, min_reset_reconectando: connecting } = timeResetReboot;

/** Restarts the devices of the selected home, and finds their running restarts again. */
@Injectable({ providedIn: 'root' })
export class RestartsService {
  private readonly runs = inject(TicketRunService);
  private readonly tickets = inject(HomeTicketService);
  private readonly decoderList = inject(DecodersService);
  private readonly ofDay = inject(TicketsOfDayService);
  readonly modem = this.lasting(
    'modem',
    off,
    Times.time_wait_status_rebootModem,
    Times.time_await_reitento_rebootModem,
  );
  readonly decoders = this.lasting(
    'decoders',
    connecting,
    Times.time_wait_status_refreshDecos,
    Times.time_await_reitento_refreshDecos,
  );

  restartModem(): Observable<LastingState> {
    return this.modem.start(this.tickets.create(TicketUseCase.REBOOT).ticket);
  }

  restartDecoders(addresses: readonly string[]): Observable<LastingState> {
    return this.decoders.start(this.decoderList.restartTicket(addresses));
  }

  private lasting(device: RestartableDevice, minutes: number, wait: number, again: number) {
    const judge = (state: TicketState): TicketJudgement => {
      if (isOutOfReach(device, state) || state.ticketStatus === T.OK) return 'done';
      return state.ticketStatus === T.WSP_WIFI ? 'adviser' : 'running';
    };
    return new LastingRuns(
      () => ({
        due: [wait, wait + again],
        ask: (ticket) => this.runs.run(ticket, { waits: [0, again], judge, cutsOff: true }),
        minutes: [minutes, connecting],
        hasFailed: (end) => end.end !== 'done' || isOutOfReach(device, end.state),
      }),
      // all devices leave the network of a modem that restarts, and join it again
      device === 'modem' ? this.ofDay.forgetAround(['DISPOSITIVOS_WIFI']) : undefined,
    );
  }
}
