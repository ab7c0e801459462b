import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, map, Observable, pipe, throwError, UnaryFunction } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiTarget } from '../../core/api/api-target';
import { ApiService } from '../../core/api/api.service';
import { Purpose } from '../../core/api/purpose';
import { query } from '../../core/api/query';
import { listOf, recordReply } from '../../core/api/record-reply';
import { Once } from '../../core/once';
import { NetworkStatus } from '../../platform/network';
import {
  CreatedTicket,
  isEmptyState,
  OpenTicket,
  TicketId,
  TicketState,
  TroubleTicket,
} from './ticket-records';
import { TicketStatus } from './ticket-status';
import { MODEM_PATIENCE, untilHeard, whenConnected } from './when-connected';

const TICKETS = `${environment.apiBases.developmentGateway}/api-ne-customer-breakdownsconvergent-oc/v1/tickets`;

/** Record in a reply; an empty body means that there is nothing. */
const bodyOf = <T extends object>(): UnaryFunction<Observable<HttpResponse<T>>, Observable<T>> =>
  pipe(
    map(({ body }) => body ?? ({} as T)),
    recordReply<T>(),
  );

/** True for a single segment of a path: an id may come from a link, and must not lead to another path. */
const isSegment = (part: string) => !['', '.', '..'].includes(part);

/** Calls to the tickets' back end. Each diagnosis and each operation of the home network is a ticket there. */
@Injectable({ providedIn: 'root' })
export class FaultTicketService {
  private readonly apiService = inject(ApiService);
  private readonly network = inject(NetworkStatus);
  private readonly updates = new Once<TicketState>();

  createTicketAverias(ticket: TroubleTicket, purpose: Purpose): Observable<CreatedTicket> {
    return this.apiService
      .setUrlExternallPath(TICKETS)
      .execPostJsonAzueAverias<CreatedTicket>(ticket, purpose)
      .pipe(bodyOf());
  }

  /** Asks for the open ticket of a service and a problem. */
  retrieveTicketsAverias(about: Readonly<Record<string, string>>): Observable<OpenTicket> {
    return this.apiService
      .setUrlExternallPath(TICKETS + query(about))
      .execGetJsonAzueAverias<OpenTicket>()
      .pipe(bodyOf());
  }

  getTicketStatusAverias<Device = unknown>(ticketId: TicketId): Observable<TicketState<Device>> {
    return this.ofTicket(ticketId, 'status', (ticket) =>
      ticket.execGetJsonAzueAverias<TicketState<Device>>('poll').pipe(
        bodyOf(),
        map(({ devices, ...state }) => {
          const found = listOf(devices); // a reply of another kind fails
          return devices ? { ...state, devices: found } : state;
        }),
      ),
    );
  }

  /**
   * Asks how a diagnosis or its reset goes, although the phone may have lost its network. An empty answer counts as an
   * error of the back end: the app asks again, and does not take it for the result.
   */
  followTicket(ticketId: TicketId): Observable<TicketState> {
    const ask = () => this.getTicketStatusAverias(ticketId);
    return whenConnected(this.network, ask, MODEM_PATIENCE).pipe(
      map((state) => (isEmptyState(state) ? { ticketStatus: TicketStatus.WA_DEFAULT } : state)),
    );
  }

  /** Reads a ticket for a page that shows it. Waits for the network, which may not be back yet after a reset. */
  readTicket(ticketId: TicketId): Observable<TicketState> {
    return whenConnected(this.network, () => this.getTicketStatusAverias(ticketId));
  }

  /** Writes a ticket's status: only once for two taps, and even when the customer leaves the page. */
  actualizarTicketAverias(ticketId: TicketId, status: string): Observable<TicketState> {
    return this.updates.run(() => this.write(ticketId, status, 'send'), `${ticketId}/${status}`);
  }

  /**
   * Closes a ticket whose service works again, or whose result the customer has read. After a reset the phone may have no
   * network yet: the customer goes on, and the status is sent as soon as possible.
   */
  closeLater(ticketId: TicketId, status: string): Observable<TicketState> {
    return this.updates.run(
      () => defer(() => this.write(ticketId, status, 'tell')).pipe(untilHeard()),
      `${ticketId}/${status}`,
    );
  }

  private write(ticketId: TicketId, status: string, purpose: Purpose): Observable<TicketState> {
    return this.ofTicket(ticketId, status, (ticket) =>
      ticket.execPatchJsonAzueAverias<TicketState>(purpose).pipe(bodyOf()),
    );
  }

  private ofTicket<T>(
    id: TicketId,
    last: string,
    send: (ticket: ApiTarget) => Observable<T>,
  ): Observable<T> {
    const parts = [String(id), last];
    if (!parts.every(isSegment)) return throwError(() => new Error('No such ticket'));
    const path = parts.map(encodeURIComponent).join('/');
    return send(this.apiService.setUrlExternallPath(`${TICKETS}/${path}`));
  }
}
