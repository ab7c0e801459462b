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
  tap,
  timer,
} from 'rxjs';

/** While a page waits for the back end, its spinner stands in place of the content. */
export class Waiting {
  readonly isLoading = signal(false);
  readonly spinnerText = signal('');
  readonly spinnerTextHidden = signal(false);

  /**
   * Waits for `answer$`, and lets the page act on it before the content comes back. The spinner's text
   * changes meanwhile, from `first` to `text`, and has its time: only a failure is acted on sooner.
   */
  during<T extends { hasFailed: boolean }>(
    answer$: Observable<T>,
    act: (answer: T) => unknown,
    { text = '', before = '' } = {},
  ): Observable<unknown> {
    return defer(() => {
      if (this.isLoading()) return EMPTY; // a second tap, before the button has gone
      this.isLoading.set(true);
      return combineLatest([answer$, this.texts(before, text)]).pipe(
        first(([{ hasFailed }, isOver]) => hasFailed || isOver),
        switchMap(([answer]) => Promise.resolve(act(answer))),
        finalize(() => this.isLoading.set(false)),
      );
    });
  }

  /** Whether they have had their time. */
  private texts(before: string, text: string): Observable<boolean> {
    this.spinnerText.set(before);
    this.spinnerTextHidden.set(false);
    return timer(0).pipe(
      tap(() => this.spinnerTextHidden.set(true)),
      switchMap(() => timer(0)),
      tap(() => {
        this.spinnerText.set(text);
        this.spinnerTextHidden.set(false);
      }),
      delay(333),
      map(() => true),
      startWith(false),
    );
  }
}
