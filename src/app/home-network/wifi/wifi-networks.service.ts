import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketId, TicketState } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunOptions } from '../../assistance/tickets/ticket-run.service';
import { isInFlight, TicketStatus } from '../../assistance/tickets/ticket-status';
import {
  GestionTicketSlot,
  TicketsOfDayService,
} from '../../assistance/tickets/tickets-of-day.service';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { SessionEvents } from '../../core/session/session-events';
import { HomeTicketService } from '../home-ticket.service';

/** A network of the home's modem. */
export interface WifiNetwork {
  ssid: string;
  password?: string;
  /** "2.4GHz" or "5GHz"; not every modem tells it. */
  bandFrecuency?: string;
}

/** Visibility of the networks on a band. */
export interface BandStatus {
  bandFrecuency?: string;
  /** "VISIBLE" or "OCULTO". */
  status: string;
}

const isRunning = (status?: string) => isInFlight(status) || status === TicketStatus.WSP_WIFI;
/** States in which it is not certain that a change has reached the modem. */
const FAILED: readonly (string | undefined)[] = [
  TicketStatus.FAULT,
  TicketStatus.GENERIC,
  TicketStatus.WHATSAPP,
  TicketStatus.ERROR_BACKEND,
  undefined,
];

/** True when the answer lists at least one network. An empty list tells nothing. */
const hasDevices = ({ devices }: TicketState) => !!devices?.length;

const SLOTS: readonly GestionTicketSlot[] = ['CREDENTIAL_WIFI', 'HIDDEN_VISIBLE_REDES'];

/** Reads and changes the Wi-Fi of the selected home: its networks with their passwords. */
@Injectable({ providedIn: 'root' })
export class WifiNetworksService {
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly tickets = inject(HomeTicketService);
  /** Networks that were read last. They have passwords, so they stay in memory only. */
  private last: { id: TicketId; networks: readonly WifiNetwork[] } | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => (this.last = null));
  }

  /** Networks that were last read of this home; empty once they may have changed. */
  known(): readonly WifiNetwork[] {
    const { reference } = this.tickets.create(TicketUseCase.CREDENCIALES);
    const id = this.ofDay.find('CREDENTIAL_WIFI', reference);
    return id !== null && this.last?.id === id ? this.last.networks : [];
  }

  read(): Observable<TicketEnd<WifiNetwork>> {
    const options = {
      waits: [Times.time_wait_status_listCredential, Times.time_await_reitento_listCredential],
      judge: (state: TicketState<WifiNetwork>) =>
        !hasDevices(state) && isRunning(state.ticketStatus) ? 'running' : 'done',
    } as const;
    return this.tickets
      .read('CREDENTIAL_WIFI', TicketUseCase.CREDENCIALES, options, hasDevices)
      .pipe(
        tap((end) => {
          if (end.end === 'done') this.last = { id: end.id, networks: end.state.devices ?? [] };
        }),
      );
  }

  /** Reads which networks others can find. */
  readVisibility(): Observable<TicketEnd<BandStatus>> {
    const options: TicketRunOptions<BandStatus> = {
      cutsOff: true, // a change that is sent from the sheet above the page may cut the phone off
      waits: [Times.time_wait_status_bandStatus, Times.time_await_reitento_bandStatus],
      judge: (state) => {
        if (hasDevices(state) || state.ticketStatus === TicketStatus.OK) return 'done';
        return isInFlight(state.ticketStatus) ? 'running' : 'adviser';
      },
    };
    return this.tickets.read(
      'HIDDEN_VISIBLE_REDES',
      TicketUseCase.BAND_STATUS,
      options,
      hasDevices,
    );
  }

  change({ bandFrecuency, ssid, password }: WifiNetwork): Observable<TicketEnd> {
    // the band is never guessed: a wrong one would change another network
    const { ticket } = this.tickets.create(TicketUseCase.CREDENCIALES, 'UPDATE', bandFrecuency);
    const body = ticket && {
      ...ticket,
      ssidWifi: ssid,
      // not every modem tells its password: an empty one is not sent, so that the modem keeps its own
      passwordWifi: password || undefined,
    };
    // the devices have to join the network again: an older list would still call them connected
    return this.tickets.change(body, [...SLOTS, 'DISPOSITIVOS_WIFI'], {
      asksAgain: true,
      waits: [Times.time_wait_status_updCredential, Times.time_await_reitento_red_credential],
      judge: ({ ticketStatus }) =>
        isRunning(ticketStatus) || FAILED.includes(ticketStatus) ? 'running' : 'done',
    });
  }

  /** Hides a network from others, or shows it again. */
  toggle(band: string, isVisible: boolean): Observable<TicketEnd> {
    const action = isVisible ? 'HIDDEN' : 'SHOW';
    const { ticket } = this.tickets.create(TicketUseCase.TOGGLE_BAND, action, band);
    return this.tickets.change(ticket, SLOTS, {
      waits: [Times.time_wait_status_bandStatus, Times.time_await_reitento_bandStatus],
      judge: ({ devices, ticketStatus }) => {
        if (isInFlight(ticketStatus)) return 'running';
        if (ticketStatus !== TicketStatus.OK) return 'adviser';
        return devices?.length === 0 ? 'running' : 'done';
      },
    });
  }
}
