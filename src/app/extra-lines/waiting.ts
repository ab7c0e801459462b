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

/** State of a page that waits for the back end, with a spinner in place of its content. */
export class Waiting {
  private readonly left = pageLeft();
  readonly isLoading = signal(false);
  readonly spinnerText = signal('');
  readonly spinnerTextHidden = signal(false);

  /**
   * Waits for `answer$` until the page is left, and runs `act` before the content comes back. The spinner shows for a
   * third of a second at least, unless the answer is a failure.
   */
  during<T extends { hasFailed: boolean }>(
    answer$: Observable<T>,
    act: (answer: T) => unknown,
    text = '',
  ): Observable<unknown> {
    return defer(() => {
      if (this.isLoading()) return EMPTY; // a second tap, before the button is gone
      this.isLoading.set(true);
      return combineLatest([answer$, this.hasShownLongEnough(text)]).pipe(
        first(([{ hasFailed }, isOver]) => hasFailed || isOver),
        switchMap(([answer]) => Promise.resolve(act(answer))),
        takeUntil(this.left),
        finalize(() => this.isLoading.set(false)),
      );
    });
  }

  /** Shows the spinner's text for an instant; true once the spinner has shown long enough. */
  private hasShownLongEnough(text: string): Observable<boolean> {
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
