import { inject } from '@angular/core';
import { Observable, ReplaySubject, takeUntil } from 'rxjs';
import { SessionEvents } from '../core/session/session-events';

/**
 * What a home's devices do for minutes. Who leaves it, and looks for it again, finds it where it stands by
 * then, also its end. It belongs into a service, and ends with the session.
 */
export class LastingRuns<T> {
  private readonly runs = new Map<string, Observable<T>>();
  private readonly ended$ = inject(SessionEvents).ended$;

  constructor() {
    this.ended$.subscribe(() => this.runs.clear());
  }

  /** Nothing where none runs, and none has ended unseen. */
  find(home: string): Observable<T> | undefined {
    return this.runs.get(home);
  }

  start(home: string, run$: Observable<T>): Observable<T> {
    const run = new ReplaySubject<T>(1);
    this.runs.set(home, run);
    run$.pipe(takeUntil(this.ended$)).subscribe(run);
    return run;
  }

  /** The customer has seen how it has ended. */
  forget(home: string): void {
    this.runs.delete(home);
  }
}
