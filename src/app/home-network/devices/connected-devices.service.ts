import { inject, Injectable } from '@angular/core';
import { map, Observable, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { FaultErrorKind } from '../../assistance/fault-errors';
import { TicketState } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { TicketsOfDayService } from '../tickets-of-day.service';
import { WifiNetworksService } from '../wifi/wifi-networks.service';
import { ConnectedDevice, ListedDevice, readDevice } from './connected-device';

const SLOT = 'DISPOSITIVOS_WIFI';

/** The devices on the modem of the selected home. */
@Injectable({ providedIn: 'root' })
export class ConnectedDevicesService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly homeTicket = inject(HomeTicketService);
  private readonly networks = inject(WifiNetworksService);

  /** "adviser" with the ticket, any other end without a list without it. */
  read(): Observable<TicketEnd<ConnectedDevice>> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.DISPOSITIVOS);
    const waits = [Times.time_wait_status_deviceConected, Times.time_await_reitento_deviceConected];
    return this.runs
      .run<ListedDevice>(this.ofDay.find(SLOT, reference) ?? ticket, { waits, judge })
      .pipe(
        map((end): TicketEnd<ConnectedDevice> => {
          if (end.end !== 'done') return end as TicketEnd<never>;
          const known = this.networks.known();
          const devices = end.state.devices?.map((device) => readDevice(device, known)) ?? [];
          const isOver = devices.length > 0 || end.state.ticketStatus === T.OK;
          return { ...end, end: isOver ? 'done' : 'spent', state: { ...end.state, devices } };
        }),
        tap((end) => {
          if (end.end !== 'handled')
            this.ofDay.storeTicketId(SLOT, reference, end.end === 'done' ? end.id : undefined);
        }),
      );
  }
}

function judge({ type, ticketStatus, devices }: TicketState) {
  if (type === FaultErrorKind.ERROR_BACKEND && ticketStatus === T.WA_DEFAULT) return 'running';
  if (devices?.length) return 'done';
  if (ticketStatus === T.WSP_WIFI) return 'adviser';
  return ticketStatus === T.CREATED || ticketStatus === T.IN_PROGRESS ? 'running' : 'done';
}
