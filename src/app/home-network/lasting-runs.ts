import { inject } from '@angular/core';
import {
  concat,
  filter,
  first,
  identity,
  map,
  merge,
  MonoTypeOperatorFunction,
  Observable,
  of,
  ReplaySubject,
  shareReplay,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { TicketId, TroubleTicket } from '../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../assistance/tickets/ticket-run.service';
import { TicketStatus } from '../assistance/tickets/ticket-status';
import { MODEM_PATIENCE as PATIENCE, whenConnected } from '../assistance/tickets/when-connected';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { NetworkStatus } from '../platform/network';
import { Restarting, restartTimes } from './restart/restart-time.component';

const MINUTE = 60_000;
/** Milliseconds after its start for which a run can be found again. Runs take a quarter of an hour at most. */
const FINDABLE_FOR = 75 * MINUTE;
/** Milliseconds after which a request has left the phone. One that fails earlier may never have been sent. */
const SENT_AFTER = 1000;
/** Milliseconds that a phone takes to notice that its modem has gone. */
const LOSS_NOTICED_AFTER = 10_000;
/**
 * Milliseconds without Wi-Fi after which the modem must have gone. Its restart takes longer; a tunnel or a weak network
 * does not last as long.
 */
const MODEM_GONE_AFTER = 30_000;
const KEY = 'homeNetworkRuns';

interface Begun {
  since: number;
  /** Number of the ticket; missing until the back end has answered. */
  ticket?: TicketId;
  /** True when the network went away before the answer came: then the modem has taken the request. */
  isTaken?: true;
}

/** State of a run: the device still restarts, or the run has ended. */
export type LastingState = Restarting | TicketEnd;

export interface LastingWork {
  /** Milliseconds until the device has usually answered, and until it has answered at the latest. */
  due: readonly [first: number, last: number];
  /** Asks for the state of the ticket. */
  ask: (ticket: TicketId) => Observable<TicketEnd>;
  /** Minutes for each step while the device restarts. */
  minutes: readonly number[];
  /** True when the answer says that the device does not restart. */
  hasFailed?: (end: TicketEnd) => boolean;
  /** Asks once more after those minutes, if the first answer was not final. */
  confirm?: (end: TicketEnd) => Observable<TicketEnd>;
  /** True when the phone may be in this device's own network, and loses it during the run. */
  cutsOff?: boolean;
  /**
   * True when the phone does not rejoin the network by itself. Then a missing network is no failure, however long it
   * lasts.
   */
  losesPhone?: true;
}

/** End of a run without a ticket's number: the Wi-Fi went away and a network is back, so the device has done it. */
const TAKEN: TicketEnd = { end: 'done', id: '', state: { ticketStatus: TicketStatus.OK } };
const UNKNOWN: TicketEnd = { end: 'unanswered', error: null };

/**
 * Keeps operations on a home's devices that take minutes. A customer who leaves the page and comes back finds the run,
 * or its end, even after the phone has ended the app. Create an instance in a service; its runs end with the session.
 * `kind` keeps the runs apart from those of other instances.
 */
export class LastingRuns {
  private readonly runs = new Map<string, { run: Observable<LastingState>; since: number }>();
  private readonly tickets = inject(TicketRunService);
  private readonly network = inject(NetworkStatus);
  private readonly storage = inject(StorageService);
  private readonly ended$ = inject(SessionEvents).ended$;

  constructor(
    private readonly kind: string,
    private readonly work: () => LastingWork,
    /** Operator around each run, also around one that is found again. */
    private readonly around: (home: string) => MonoTypeOperatorFunction<LastingState> = () =>
      identity,
  ) {
    this.ended$.subscribe(() => this.runs.clear());
  }

  /** The home's run, also one that has ended while the customer was away; undefined without one. */
  find(home: string): Observable<LastingState> | undefined {
    const begun = this.stored[this.nameOf(home)];
    const { run, since = begun?.since ?? 0 } = this.runs.get(home) ?? {};
    if (Date.now() - since >= FINDABLE_FOR) return undefined;
    return run ?? (begun && this.keep(home, since, this.follow(begun)));
  }

  /** True while the home's run lasts; false once it has ended, even if the customer has not seen how. */
  isRunning(home: string): boolean {
    if (!this.find(home)) return false;
    const { run, since } = this.runs.get(home)!;
    const { due, minutes } = this.work();
    const longest = due[1] + minutes.reduce((sum, one) => sum + one, 0) * MINUTE;
    let isRunning = Date.now() < since + longest;
    // a run tells its last state at once, if it has any
    run.subscribe(({ end }) => (isRunning &&= end === 'waiting')).unsubscribe();
    return isRunning;
  }

  start(home: string, ticket: TroubleTicket | null): Observable<LastingState> {
    const since = Date.now();
    this.note(home, { since });
    const onWifi$ = this.work().cutsOff ? this.network.onWifi$ : of(false);
    const hung$ = timer(SENT_AFTER).pipe(
      switchMap(() => onWifi$),
      take(1),
      startWith(false),
    );
    const run$ = this.tickets.begin(ticket).pipe(
      withLatestFrom(hung$),
      switchMap(([end, hasHung]): Observable<TicketEnd | Begun> => {
        if (end.end === 'done') return of({ since: Date.now(), ticket: end.id });
        if (end.end !== 'unanswered' || !hasHung) return of(end);
        // if the Wi-Fi goes with the answer, and stays away, the modem has taken what was sent
        return onWifi$.pipe(
          switchMap((isOnWifi) =>
            timer(isOnWifi ? LOSS_NOTICED_AFTER : MODEM_GONE_AFTER).pipe(
              map(() => (isOnWifi ? end : { since, isTaken: true as const })),
            ),
          ),
          take(1),
        );
      }),
      switchMap((next) => {
        const isOver = 'end' in next;
        this.note(home, isOver ? undefined : next);
        return isOver ? of(next) : this.follow(next);
      }),
    );
    return this.keep(home, since, run$);
  }

  /** Drops a run when the customer has seen how it has ended. */
  forget(home: string): void {
    this.runs.delete(home);
    this.note(home);
  }

  /**
   * Follows a run that has begun. A phone in the device's own network may have no network when the answer is due: the
   * countdown starts all the same.
   */
  private follow({ since, ticket, isTaken }: Begun): Observable<LastingState> {
    const { due, minutes, losesPhone, ...work } = this.work();
    const { hasFailed = ({ end }) => end !== 'done', confirm = of } = work;
    const hear = (ask: () => Observable<TicketEnd>) => (losesPhone ? this.onceBack(ask) : ask());
    const ask = () =>
      ticket === undefined
        ? whenConnected(
            this.network,
            () => of(isTaken && this.network.connected ? TAKEN : UNKNOWN),
            PATIENCE,
          )
        : work.ask(ticket);
    const due$ = timer(new Date(since + due[0]));
    const end$ = due$.pipe(
      switchMap(() => hear(ask)),
      takeUntil(this.ended$),
      shareReplay(1),
    );
    const isCut$ = due$.pipe(switchMap(() => this.network.lost$));
    const times$ = merge(end$, isCut$).pipe(
      take(1),
      switchMap(() => restartTimes(minutes, Math.min(Date.now(), since + due[1]))),
      takeUntil(end$.pipe(filter(hasFailed))),
    );
    const confirmed$ = end$.pipe(
      switchMap((end) => (hasFailed(end) ? of(end) : hear(() => confirm(end)))),
    );
    return concat(times$, confirmed$);
  }

  /** Asks, and asks again once the network is back when the first question failed without a network. */
  private onceBack(ask: () => Observable<TicketEnd>): Observable<TicketEnd> {
    return ask().pipe(
      switchMap((end) => {
        const isMissing = end.end === 'failed' || end.end === 'unanswered';
        if (!isMissing || this.network.connected) return of(end);
        return this.network.connected$.pipe(
          first((isConnected) => isConnected),
          switchMap(() => this.onceBack(ask)),
        );
      }),
    );
  }

  private keep(home: string, since: number, run$: Observable<LastingState>) {
    const run = new ReplaySubject<LastingState>(1);
    this.runs.set(home, { run, since });
    run$.pipe(this.around(home), takeUntil(this.ended$)).subscribe(run);
    return run;
  }

  private get stored(): Partial<Record<string, Begun>> {
    return this.storage.getJsonData<Record<string, Begun>>(KEY, 'record') ?? {};
  }

  private note(home: string, begun?: Begun): void {
    this.storage.setJsonData(KEY, { ...this.stored, [this.nameOf(home)]: begun });
  }

  private nameOf(home: string): string {
    return `${this.kind} ${home}`;
  }
}
