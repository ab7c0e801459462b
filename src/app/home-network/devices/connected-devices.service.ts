import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { FaultErrorKind } from '../../assistance/fault-errors';
import { TicketState } from '../../assistance/tickets/ticket-records';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TicketStatus as T } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { HomeTicketService } from '../home-ticket.service';
import { WifiNetworksService } from '../wifi/wifi-networks.service';
import { ConnectedDevice, ListedDevice, readDevice } from './connected-device';

const waits = [Times.time_wait_status_deviceConected, Times.time_await_reitento_deviceConected];

/** Reads the devices on the modem of the selected home. */
@Injectable({ providedIn: 'root' })
export class ConnectedDevicesService {
  private readonly tickets = inject(HomeTicketService);
  private readonly networks = inject(WifiNetworksService);

  read(): Observable<TicketEnd<ConnectedDevice>> {
    const read$ = this.tickets.read<ListedDevice>('DISPOSITIVOS_WIFI', TicketUseCase.DISPOSITIVOS, {
      waits,
      judge,
    });
    return read$.pipe(
      map((end) => {
        if (end.end !== 'done') return end as TicketEnd<never>;
        const known = this.networks.known();
        const devices = end.state.devices?.map((device) => readDevice(device, known));
        return { ...end, state: { ...end.state, devices } };
      }),
    );
  }
}

function judge({ type, ticketStatus, devices }: TicketState) {
  if (type === FaultErrorKind.ERROR_BACKEND && ticketStatus === T.WA_DEFAULT) return 'running';
  if (devices?.length || ticketStatus === T.OK) return 'done';
  return ticketStatus === T.CREATED || ticketStatus === T.IN_PROGRESS ? 'running' : 'adviser';
}
