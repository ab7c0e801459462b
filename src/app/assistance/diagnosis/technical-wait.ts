import { Directive, inject, input, signal } from '@angular/core';
import { catchError, EMPTY, last, map, NEVER, Observable, of, switchMap, tap } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { countdown } from '../../shared/loading/countdown';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { FaultEventsService, WSP_DEFAULT } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { TicketState } from '../tickets/ticket-records';
import { TicketStatus } from '../tickets/ticket-status';
import { ResetMessage } from './reset-view.component';

/** Answer to a query, or the error in its place. */
type Answer = { state: TicketState; error?: undefined } | { state?: undefined; error: unknown };

/** Base of the pages that wait for a modem or for decoders: queries, countdowns, the last question. */
@Directive()
export abstract class TechnicalWait {
  readonly ticketId = input.required<string>();

  protected readonly tickets = inject(FaultTicketService);
  protected readonly events = inject(FaultEventsService);
  protected readonly record = inject(FaultRecordService);
  private readonly stepTo = stepTo();
  protected readonly began = performance.now();

  protected readonly back = backTo(FaultPages.picker);
  /** Message of the running step; null until the first answer. */
  protected readonly message = signal<ResetMessage | null>(null);
  protected readonly isRunning = signal(true);
  /** Seconds that the page counts down; null where it shows none. */
  protected readonly secondsLeft = signal<number | null>(null);
  protected readonly asks = signal(false);
  protected readonly isBusy = signal(false);

  /** Time in minutes and seconds: "2:5". */
  protected readonly clock = (seconds: number) => `${Math.floor(seconds / 60)}:${seconds % 60}`;

  constructor() {
    whileInView(() => this.start().subscribe((page) => void this.stepTo(page)));
  }

  /** Runs the wait. Emits the page that follows, or nothing when the wait ends with the question. */
  protected abstract start(): Observable<string>;
  protected abstract tellAnswer(hasWorked: boolean): void;
  protected updateFailed?(error: unknown): void;
  /** `kind` is the last part of the next page's address; `stepName` names this step in monitoring. */
  protected abstract readonly kind: string;
  protected abstract readonly stepName: string;

  protected ask(): Observable<Answer> {
    return this.tickets.followTicket(this.ticketId()).pipe(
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

  /**
   * Waits for some seconds, then goes on with `then`. The time also runs while the customer is elsewhere: a new page for
   * the same ticket does not start it again.
   */
  protected wait<T extends string>(
    seconds: number,
    then: () => Observable<T>,
    isShown = false,
  ): Observable<T> {
    const end = this.record.endOf(`${this.ticketId()} ${isShown}`, seconds);
    return countdown(Math.round((end - Date.now()) / 1000)).pipe(
      tap((left) => isShown && this.secondsLeft.set(left)),
      last(),
      switchMap(then),
    );
  }

  /** Asks whether the service works. */
  protected question(message: ResetMessage): Observable<never> {
    this.isRunning.set(false);
    this.message.set(message);
    this.asks.set(true);
    return EMPTY;
  }

  protected adviser(why: string): string {
    return FaultPages.adviser(this.ticketId(), why);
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
    if (!hasWorked) return void this.stepTo(this.adviser(this.kind));
    this.tickets
      .closeLater(id, TicketStatus.SOLVED)
      .subscribe({ error: (error: unknown) => this.updateFailed?.(error) });
    void this.stepTo(FaultPages.confirmation(this.kind));
  }
}
