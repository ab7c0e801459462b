import { inject } from '@angular/core';
import { AsyncSubject, defer, finalize, Observable, takeUntil, tap } from 'rxjs';
import { SessionEvents } from './session/session-events';

/** Milliseconds in which a second tap still joins work that has just ended, while its page slides out. */
const ECHO = 1000;

/**
 * Runs work that may run only once at a time: an order, a request, the sending of a code. The first tap starts it, a
 * second one joins it. It goes on when the customer leaves the page, and ends with the session: so it belongs in a
 * service, and the page listens with `takeUntil(this.left)`. A disabled button is not enough: it is only disabled at
 * the next redraw.
 */
export class Once<T> {
  private readonly running = new Map<string, Observable<T>>();
  private readonly ended$ = inject(SessionEvents).ended$;

  /** `hasFailed` is for work whose outcome may be a failure: then it can be tried again at once, as after an error. */
  constructor(private readonly hasFailed: (outcome: T) => boolean = () => false) {
    this.ended$.subscribe(() => this.running.clear());
  }

  /**
   * `subject` names the work: the line and its order, for example. Only a call with the same subject joins the work.
   */
  run(work: () => Observable<T>, subject: string): Observable<T> {
    const running = this.running.get(subject);
    if (running) return running;
    const outcome = new AsyncSubject<T>();
    let isOpen = false;
    const forget = () => {
      if (this.running.get(subject) === outcome) this.running.delete(subject);
    };
    this.running.set(subject, outcome);
    defer(work)
      .pipe(
        takeUntil(this.ended$),
        tap((result) => (isOpen = this.hasFailed(result))),
        finalize(() => (outcome.hasError || isOpen ? forget() : setTimeout(forget, ECHO))),
      )
      .subscribe(outcome);
    return outcome;
  }
}
