import { signal } from '@angular/core';
import {
  combineLatest,
  defer,
  delay,
  EMPTY,
  finalize,
  first,
  map,
  Observable,
  startWith,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { pageLeft } from '../core/in-view';

/** State of a page that waits for the back end: its spinner stands in place of the content. */
export class Waiting {
  private readonly left = pageLeft();
  readonly isLoading = signal(false);
  readonly spinnerText = signal('');
  readonly spinnerTextHidden = signal(false);

  /**
   * Waits for `answer$` until the page is left, and lets the page act on it before the content comes back. The
   * spinner has its time: only a failure is acted on sooner.
   */
  during<T extends { hasFailed: boolean }>(
    answer$: Observable<T>,
    act: (answer: T) => unknown,
    text = '',
  ): Observable<unknown> {
    return defer(() => {
      if (this.isLoading()) return EMPTY; // a second tap, before the button has gone
      this.isLoading.set(true);
      return combineLatest([answer$, this.hasHadItsTime(text)]).pipe(
        first(([{ hasFailed }, isOver]) => hasFailed || isOver),
        switchMap(([answer]) => Promise.resolve(act(answer))),
        takeUntil(this.left),
        finalize(() => this.isLoading.set(false)),
      );
    });
  }

  /** Shows the spinner's text for a moment; true once it has had its time. */
  private hasHadItsTime(text: string): Observable<boolean> {
    this.spinnerText.set(text);
    this.spinnerTextHidden.set(false);
    return timer(0).pipe(
      tap(() => this.spinnerTextHidden.set(true)),
      delay(333),
      map(() => true),
      startWith(false),
    );
  }
}
