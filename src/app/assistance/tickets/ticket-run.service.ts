import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, finalize, Observable, of, switchMap, throwError, timer } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- the caller looks for a ticket that may exist
import { isUnanswered } from '../../core/api/unanswered';
import { Once } from '../../core/once';
import { SendingService } from '../../core/sending.service';
import { NetworkStatus } from '../../platform/network';
import { FaultTicketService } from './fault-ticket.service';
import { TicketId, TicketState, TroubleTicket } from './ticket-records';
import { TicketStatus } from './ticket-status';
import { MODEM_PATIENCE, whenConnected } from './when-connected';

/** Judgement on a status: it is the result, the work still runs, or an adviser has to take over. */
export type TicketJudgement = 'done' | 'running' | 'adviser';

export interface TicketRunOptions<Device> {
  /** Milliseconds before a refused creation is sent once more. */
  pause?: number;
  /** Milliseconds before each query for the status. For a ticket that exists already, the first query comes at once. */
  waits: readonly number[];
  judge: (state: TicketState<Device>) => TicketJudgement;
  /** True when the ticket only reads: a creation without an answer has changed nothing. */
  onlyReads?: true;
  /** True when a query that has failed is sent once more, at once. */
  asksAgain?: boolean;
  /**
   * True when the operation may cut the phone off the network. The queries then wait as long as a modem needs to
   * restart, and open no page about the missing network.
   */
  cutsOff?: boolean;
}

export type TicketEnd<Device = unknown> =
  /** Result of the run. After a creation alone `state` holds the id and the status. */
  | { end: 'done' | 'adviser'; id: TicketId; state: TicketState<Device> }
  /** End without a result after the last query, whose answer is `state`. */
  | { end: 'spent'; id: TicketId; state: TicketState<Device> }
  /** The back end has refused the ticket twice, or given it no id. Without a `status` there was nothing to send. */
  | { end: 'refused'; id?: TicketId; status?: string }
  | { end: 'failed'; step: 'creation'; error: unknown }
  | { end: 'failed'; step: 'query'; error: unknown; id: TicketId }
  /** The creation got no answer: the ticket may exist. */
  | { end: 'unanswered'; error: unknown }
  /** Failure for which the customer already sees a page. */
  | { end: 'handled' };

/** Creates a ticket, and asks for its status until there is a result. Unsubscribing ends only the queries. */
@Injectable({ providedIn: 'root' })
export class TicketRunService {
  private readonly tickets = inject(FaultTicketService);
  private readonly network = inject(NetworkStatus);
  private readonly sending = inject(SendingService);
  private readonly creations = new Once<TicketEnd<never>>(({ end }) => end !== 'done');

  /**
   * Runs a ticket to its end. `ticket` is the ticket to create, or the id of one that exists; null where there is
   * nothing to send.
   */
  run<Device = unknown>(
    ticket: TroubleTicket | TicketId | null,
    options: TicketRunOptions<Device>,
  ): Observable<TicketEnd<Device>> {
    const { waits, pause, onlyReads } = options;
    if (typeof ticket === 'string' || typeof ticket === 'number')
      return this.ask(ticket, [0, ...waits.slice(1)], options);
    return this.begin(ticket, pause, onlyReads).pipe(
      switchMap((end) => (end.end === 'done' ? this.ask(end.id, waits, options) : of(end))),
    );
  }

  /**
   * Creates a ticket, and asks nothing more. A second tap joins the creation, which goes on when the customer leaves.
   * `pause` is the time in milliseconds before a refused creation is sent once more.
   */
  begin(
    ticket: TroubleTicket | null,
    pause = 2000,
    onlyReads = false,
  ): Observable<TicketEnd<never>> {
    if (!ticket) return of({ end: 'refused' });
    return this.creations.run(() => this.create(ticket, pause, onlyReads), JSON.stringify(ticket));
  }

  private create(
    ticket: TroubleTicket,
    pause: number,
    onlyReads: boolean,
    isRepeat = false,
  ): Observable<TicketEnd<never>> {
    // no page may open when the network is lost before the answer comes
    const release = onlyReads ? () => null : this.sending.hold();
    return this.tickets.createTicketAverias(ticket, onlyReads ? 'ask' : 'send').pipe(
      switchMap(({ id, ticketStatus: status }): Observable<TicketEnd<never>> => {
        const isRefused = status === TicketStatus.ERROR_BACKEND;
        if (isRefused && !isRepeat)
          return timer(pause).pipe(switchMap(() => this.create(ticket, pause, onlyReads, true)));
        // an empty reply is treated like a missing one: the ticket may exist
        if (!id && !status && !onlyReads) throw new HttpErrorResponse({ status: 200 });
        return isRefused || !id
          ? of({ end: 'refused', id, status: status ?? '' })
          : of({ end: 'done', id, state: { id, ticketStatus: status } });
      }),
      catchError((error: unknown): Observable<TicketEnd<never>> => {
        if (isHandled(error)) return of({ end: 'handled' });
        return of(
          isUnanswered(error) && !onlyReads
            ? { end: 'unanswered', error }
            : { end: 'failed', step: 'creation', error },
        );
      }),
      finalize(release),
    );
  }

  private ask<Device>(
    id: TicketId,
    [wait = 0, ...more]: readonly number[],
    options: TicketRunOptions<Device>,
  ): Observable<TicketEnd<Device>> {
    const { cutsOff } = options;
    const query = () =>
      cutsOff && !this.network.connected
        ? throwError(() => new HttpErrorResponse({ status: 0 }))
        : this.tickets.getTicketStatusAverias<Device>(id);
    return timer(wait).pipe(
      switchMap(() => whenConnected(this.network, query, cutsOff ? MODEM_PATIENCE : undefined)),
      switchMap((state): Observable<TicketEnd<Device>> => {
        const verdict = options.judge(state);
        if (verdict !== 'running') return of({ end: verdict, id, state });
        return more.length ? this.ask(id, more, options) : of({ end: 'spent', id, state });
      }),
      catchError((error: unknown): Observable<TicketEnd<Device>> => {
        if (isHandled(error)) return of({ end: 'handled' });
        return options.asksAgain
          ? this.ask(id, [0, ...more], { ...options, asksAgain: false })
          : of({ end: 'failed', step: 'query', error, id });
      }),
    );
  }
}
