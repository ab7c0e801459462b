import { inject } from '@angular/core';
import {
  concat,
  filter,
  identity,
  merge,
  MonoTypeOperatorFunction,
  Observable,
  of,
  ReplaySubject,
  shareReplay,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { TicketId, TroubleTicket } from '../assistance/tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../assistance/tickets/ticket-run.service';
import { ProductService } from '../core/products/product.service';
import { SessionEvents } from '../core/session/session-events';
import { NetworkStatus } from '../platform/network';
import { Restarting, restartTimes } from './restart/restart-time.component';

/** Milliseconds after its start for which a run can be found again. Runs take a quarter of an hour at most. */
const FINDABLE_FOR = 75 * 60_000;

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
}

/**
 * Keeps operations on the selected home's devices that take minutes. A customer who leaves the page and comes back finds
 * the run, or its end. Create an instance in a service; its runs end with the session.
 */
export class LastingRuns {
  private readonly runs = new Map<string, { run: Observable<LastingState>; since: number }>();
  private readonly tickets = inject(TicketRunService);
  private readonly network = inject(NetworkStatus);
  private readonly product = inject(ProductService).selectedProduct;
  private readonly ended$ = inject(SessionEvents).ended$;

  constructor(
    private readonly work: () => LastingWork,
    /** Operator around each run. */
    private readonly around: MonoTypeOperatorFunction<LastingState> = identity,
  ) {
    this.ended$.subscribe(() => this.runs.clear());
  }

  /** The run, also one that has ended while the customer was away; undefined without one. */
  find(): Observable<LastingState> | undefined {
    const { run, since = 0 } = this.runs.get(this.home) ?? {};
    return Date.now() - since < FINDABLE_FOR ? run : undefined;
  }

  /** True while the run lasts; false once it has ended, even if the customer has not seen how. */
  isRunning(): boolean {
    const run = this.find();
    let isRunning = !!run;
    // a run tells its last state at once, if it has any
    run?.subscribe(({ end }) => (isRunning = end === 'waiting')).unsubscribe();
    return isRunning;
  }

  start(ticket: TroubleTicket | null): Observable<LastingState> {
    const run = new ReplaySubject<LastingState>(1);
    this.runs.set(this.home, { run, since: Date.now() });
    this.tickets
      .begin(ticket)
      .pipe(
        switchMap((end) => (end.end === 'done' ? this.follow(end.id) : of(end))),
        this.around,
        takeUntil(this.ended$),
      )
      .subscribe(run);
    return run;
  }

  /** Drops a run when the customer has seen how it has ended. */
  forget(): void {
    this.runs.delete(this.home);
  }

  private get home(): string {
    return String(this.product.current?.identifier);
  }

  /**
   * Follows a run that has begun. A phone in the device's own network may have no network when the answer is due: the
   * countdown starts all the same.
   */
  private follow(ticket: TicketId): Observable<LastingState> {
    const {
      due: [first, last],
      minutes,
      ask,
      hasFailed = ({ end }) => end !== 'done',
      confirm = of,
    } = this.work();
    const latest = Date.now() + last;
    const due$ = timer(first);
    const end$ = due$.pipe(
      switchMap(() => ask(ticket)),
      takeUntil(this.ended$),
      shareReplay(1),
    );
    const isCut$ = due$.pipe(switchMap(() => this.network.lost$));
    const times$ = merge(end$, isCut$).pipe(
      take(1),
      switchMap(() => restartTimes(minutes, Math.min(Date.now(), latest))),
      takeUntil(end$.pipe(filter(hasFailed))),
    );
    const confirmed$ = end$.pipe(switchMap((end) => (hasFailed(end) ? of(end) : confirm(end))));
    return concat(times$, confirmed$);
  }
}
