import { inject } from '@angular/core';
import { AsyncSubject, defer, finalize, Observable, takeUntil, tap } from 'rxjs';
import { SessionEvents } from './session/session-events';

/** Milliseconds after the end of the work in which a second tap still gets its result: the page is sliding out. */
const ECHO = 1000;

/**
 * Runs work that may run only once at a time: an order, a request, the sending of a code. The first tap starts the
 * work, a second tap gets the same result. A disabled button is not enough, because it still takes taps until the next
 * redraw.
 *
 * The work goes on when the customer leaves the page, and ends with the session. So use this class in a service, and
 * let the page listen with `takeUntil(this.left)`.
 */
export class Once<T> {
  private readonly running = new Map<string, Observable<T>>();
  private readonly ended$ = inject(SessionEvents).ended$;

  /** `hasFailed` tells which results are failures. After these, as after an error, the work can start again at once. */
  constructor(private readonly hasFailed: (outcome: T) => boolean = () => false) {
    this.ended$.subscribe(() => this.running.clear());
  }

  /**
   * `subject` names the work, for example by line and order. Only a call with the same subject gets the same result.
   */
  run(work: () => Observable<T>, subject: string): Observable<T> {
    const running = this.running.get(subject);
    if (running) return running;
    const outcome = new AsyncSubject<T>();
    let isFailure = false;
    const forget = () => {
      if (this.running.get(subject) === outcome) this.running.delete(subject);
    };
    this.running.set(subject, outcome);
    defer(work)
      .pipe(
        takeUntil(this.ended$),
        tap((result) => (isFailure = this.hasFailed(result))),
        finalize(() => (outcome.hasError || isFailure ? forget() : setTimeout(forget, ECHO))),
      )
      .subscribe(outcome);
    return outcome;
  }
}
