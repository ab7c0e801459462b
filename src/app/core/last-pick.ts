import {
  defer,
  distinctUntilChanged,
  filter,
  MonoTypeOperatorFunction,
  Observable,
  pairwise,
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

/**
 * Another product was picked than before: what was begun for that one is not for this. The first pick, and
 * a session that ends, are none.
 */
export const anotherPicked = (picked$: Observable<string | null>): Observable<unknown> =>
  picked$.pipe(
    filter((picked) => !!picked),
    distinctUntilChanged(),
    pairwise(),
  );
