import {
  defer,
  distinctUntilChanged,
  MonoTypeOperatorFunction,
  Observable,
  skip,
  takeUntil,
} from 'rxjs';

/**
 * The last pick wins: a request that was made for one pick ends, without a reply, as soon as another
 * is made. `pick$` tells the current pick at once and every later one.
 */
export function whilePicked<T>(pick$: Observable<unknown>): MonoTypeOperatorFunction<T> {
  return (reply$) =>
    defer(() => reply$.pipe(takeUntil(pick$.pipe(distinctUntilChanged(), skip(1)))));
}
