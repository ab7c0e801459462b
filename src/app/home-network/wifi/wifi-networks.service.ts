import { inject, Injectable } from '@angular/core';
import { Observable, of, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../../environments/home-network';
import { TicketId, TicketState, TroubleTicket } from '../../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../../assistance/tickets/ticket-run.service';
import { isInFlight, TicketStatus } from '../../assistance/tickets/ticket-status';
import { TicketUseCase } from '../../assistance/tickets/use-cases';
import { SessionEvents } from '../../core/session/session-events';
import { HomeTicketService } from '../home-ticket.service';
import { GestionTicketSlot, TicketsOfDayService } from '../tickets-of-day.service';

/** A network of the home's modem. */
export interface WifiNetwork {
  ssid: string;
  password?: string;
  /** "2.4GHz" or "5GHz"; not every modem tells it. */
  bandFrecuency?: string;
}

/** Whether others find a network. */
export interface BandStatus {
  bandFrecuency?: string;
  /** "VISIBLE" or "OCULTO". */
  status: string;
}

const isRunning = (status?: string) => isInFlight(status) || status === TicketStatus.WSP_WIFI;
/** Only these say that a change has reached the modem. */
const FAILED: readonly (string | undefined)[] = [
  TicketStatus.FAULT,
  TicketStatus.GENERIC,
  TicketStatus.WHATSAPP,
  TicketStatus.ERROR_BACKEND,
  undefined,
];

const SLOTS: readonly GestionTicketSlot[] = ['CREDENTIAL_WIFI', 'HIDDEN_VISIBLE_REDES'];

/** The Wi-Fi of the selected home: its networks with their passwords, and changes of them. */
@Injectable({ providedIn: 'root' })
export class WifiNetworksService {
  private readonly runs = inject(TicketRunService);
  private readonly ofDay = inject(TicketsOfDayService);
  private readonly homeTicket = inject(HomeTicketService);
  /** With passwords: in memory only. */
  private last: { id: TicketId; networks: readonly WifiNetwork[] } | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => (this.last = null));
  }

  /** What was last read of this home; nothing once it may have changed. */
  known(): readonly WifiNetwork[] {
    const { reference } = this.homeTicket.create(TicketUseCase.CREDENCIALES);
    const id = this.ofDay.find('CREDENTIAL_WIFI', reference);
    return id !== null && this.last?.id === id ? this.last.networks : [];
  }

  read(): Observable<TicketEnd<WifiNetwork>> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.CREDENCIALES);
    const judge = ({ devices, ticketStatus }: TicketState<WifiNetwork>) =>
      !devices?.length && isRunning(ticketStatus) ? 'running' : 'done';
    const waits = [Times.time_wait_status_listCredential, Times.time_await_reitento_listCredential];
    return this.runs
      .run<WifiNetwork>(this.ofDay.find('CREDENTIAL_WIFI', reference) ?? ticket, { waits, judge })
      .pipe(
        tap((end) => {
          if (end.end === 'handled') return;
          const networks = end.end === 'done' ? end.state.devices : undefined;
          const id = end.end === 'done' && networks?.length ? end.id : undefined;
          this.ofDay.storeTicketId('CREDENTIAL_WIFI', reference, id);
          this.last = id && networks ? { id, networks } : null;
        }),
      );
  }

  /** Which networks others find; without a result nothing can be said. */
  readVisibility(): Observable<TicketEnd<BandStatus>> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.BAND_STATUS);
    const slot = 'HIDDEN_VISIBLE_REDES';
    return this.runs
      .run<BandStatus>(this.ofDay.find(slot, reference) ?? ticket, {
        cutsOff: true, // a change may be sent above it
        waits: [Times.time_wait_status_bandStatus, Times.time_await_reitento_bandStatus],
        judge: ({ devices, ticketStatus }) => {
          if (devices?.length || ticketStatus === TicketStatus.OK) return 'done';
          return isInFlight(ticketStatus) ? 'running' : 'adviser';
        },
      })
      .pipe(
        tap((end) => {
          if (end.end === 'handled') return;
          const isGood = end.end === 'done' && !!end.state.devices?.length;
          this.ofDay.storeTicketId(slot, reference, isGood ? end.id : undefined);
        }),
      );
  }

  change(network: WifiNetwork): Observable<TicketEnd> {
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.CREDENCIALES);
    if (!ticket) return of({ end: 'refused' });
    const { subOperation, channel, relatedObject, additionalData, ...head } = ticket;
    const { bandFrecuency: band, ssid, password } = network;
    const body: TroubleTicket = {
      ...head,
      subOperation,
      // a guess would change another network
      ...(band && { bandFrequency: band.includes('2.4') ? '2.4' : '5' }),
      ssidWifi: ssid,
      // not every modem tells it: one that nobody has typed stays as it is
      passwordWifi: password || undefined,
      channel,
      relatedObject,
      additionalData: additionalData.map((entry) =>
        entry.key === 'action' ? { ...entry, value: 'UPDATE' } : entry,
      ),
    };
    const waits = [Times.time_wait_status_updCredential, Times.time_await_reitento_red_credential];
    return this.runs
      .run(body, {
        asksAgain: true,
        cutsOff: true,
        waits,
        judge: ({ ticketStatus }) =>
          isRunning(ticketStatus) || FAILED.includes(ticketStatus) ? 'running' : 'done',
      })
      .pipe(this.ofDay.forgetAround(SLOTS, reference, waits));
  }

  /** Hides a network from others, or shows it again. */
  toggle(band: string, isVisible: boolean): Observable<TicketEnd> {
    const action = isVisible ? 'HIDDEN' : 'SHOW';
    const { reference, ticket } = this.homeTicket.create(TicketUseCase.TOGGLE_BAND, action, band);
    const waits = [Times.time_wait_status_bandStatus, Times.time_await_reitento_bandStatus];
    return this.runs
      .run(ticket, {
        cutsOff: true,
        waits,
        judge: ({ devices, ticketStatus }) => {
          if (isInFlight(ticketStatus)) return 'running';
          if (ticketStatus !== TicketStatus.OK) return 'adviser';
          return devices?.length === 0 ? 'running' : 'done';
        },
      })
      .pipe(this.ofDay.forgetAround(SLOTS, reference, waits));
  }
}
