import { Directive, inject, input, signal } from '@angular/core';
import {
  catchError,
  finalize,
  last,
  map,
  NEVER,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft, whileInView } from '../../core/in-view';
import { NetworkStatus } from '../../platform/network';
import { countdown } from '../../shared/loading/countdown';
import { backTo } from '../back-to';
import { FaultEventsService, WSP_DEFAULT } from '../fault-events.service';
import { FaultPages, stepTo } from '../fault-pages';
import { ownNotes } from '../fault-record.service';
import { evenFailed } from '../tickets/even-failed';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { TicketState } from '../tickets/ticket-records';
import { TicketStatus } from '../tickets/ticket-status';
import { whenConnected } from '../tickets/when-connected';
import { ResetMessage } from './reset-view.component';

/** A query's answer, or why there is none. */
type Answer = { state: TicketState; error?: undefined } | { state?: undefined; error: unknown };

/** What waiting for a modem and for decoders have in common: queries, countdowns, the last question. */
@Directive()
export abstract class TechnicalWait {
  readonly ticketId = input.required<string>();

  protected readonly tickets = inject(FaultTicketService);
  protected readonly events = inject(FaultEventsService);
  private readonly network = inject(NetworkStatus);
  private readonly stepTo = stepTo();
  private readonly left = pageLeft();
  protected readonly began = performance.now();

  protected readonly back = backTo(FaultPages.picker);
  /** Nothing until the first answer. */
  protected readonly message = signal<ResetMessage | null>(null);
  protected readonly isRunning = signal(true);
  /** Seconds that are shown. */
  protected readonly secondsLeft = signal<number | null>(null);
  protected readonly asks = signal(false);
  protected readonly isBusy = signal(false);

  /** "2:5" */
  protected readonly clock = (seconds: number) => `${Math.floor(seconds / 60)}:${seconds % 60}`;

  constructor() {
    ownNotes();
    whileInView(() => this.start().subscribe((page) => void this.stepTo(page)));
  }

  /** Gives the page on which the wait ends, unless it ends with the question. */
  protected abstract start(): Observable<string>;
  protected abstract tellAnswer(hasWorked: boolean): void;
  protected updateFailed?(error: unknown): void;
  /** How the ends are called, and how monitoring knows this step. */
  protected abstract readonly kind: string;
  protected abstract readonly stepName: string;

  protected ask(): Observable<Answer> {
    const query = () => this.tickets.getTicketStatusAverias(this.ticketId());
    return whenConnected(this.network, query).pipe(
      map((state) => ({ state })),
      catchError((error: unknown) => (isHandled(error) ? NEVER : of({ error }))),
    );
  }

  /** Asks once more after an error of the back end. */
  protected askTwice(isRepeat = false): Observable<Answer> {
    return this.ask().pipe(
      switchMap((answer) =>
        answer.state?.ticketStatus === TicketStatus.WA_DEFAULT && !isRepeat
          ? this.askTwice(true)
          : of(answer),
      ),
    );
  }

  protected wait<T>(seconds: number, then: () => Observable<T>, isShown = false): Observable<T> {
    return countdown(Math.round(seconds)).pipe(
      tap((left) => isShown && this.secondsLeft.set(left)),
      last(),
      switchMap(then),
    );
  }

  protected tellFailure(error: unknown): void {
    const time = performance.now() - this.began;
    this.events.step(this.stepName, 'RESET_WINDOW', time, { status: WSP_DEFAULT, error });
  }

  protected answer(hasWorked: boolean): void {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    this.tellAnswer(hasWorked);
    const id = this.ticketId();
    if (!hasWorked) return void this.stepTo(FaultPages.adviser(id, this.kind));
    this.tickets
      .actualizarTicketAverias(id, TicketStatus.SOLVED)
      .pipe(
        tap({ error: (error: unknown) => this.updateFailed?.(error) }),
        evenFailed(),
        takeUntil(this.left),
        finalize(() => this.isBusy.set(false)),
      )
      .subscribe(() => void this.stepTo(FaultPages.confirmation(this.kind)));
  }
}
