import { inject } from '@angular/core';
import { Observable, ReplaySubject, takeUntil } from 'rxjs';
import { SessionEvents } from '../core/session/session-events';

/** They take a quarter of an hour at most: how one has ended before that is no news. */
const NEWS = 75 * 60_000;

/**
 * What a home's devices do for minutes. Who leaves it, and looks for it again, finds it where it stands by
 * then, also its end. It belongs into a service, and ends with the session.
 */
export class LastingRuns<T> {
  private readonly runs = new Map<string, { run: Observable<T>; since: number }>();
  private readonly ended$ = inject(SessionEvents).ended$;

  constructor() {
    this.ended$.subscribe(() => this.runs.clear());
  }

  /** Nothing where none runs, and none has ended unseen. */
  find(home: string): Observable<T> | undefined {
    const { run, since = 0 } = this.runs.get(home) ?? {};
    return Date.now() - since < NEWS ? run : undefined;
  }

  start(home: string, run$: Observable<T>): Observable<T> {
    const run = new ReplaySubject<T>(1);
    this.runs.set(home, { run, since: Date.now() });
    run$.pipe(takeUntil(this.ended$)).subscribe(run);
    return run;
  }

  /** The customer has seen how it has ended. */
  forget(home: string): void {
    this.runs.delete(home);
  }
}
