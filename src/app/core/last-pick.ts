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
 * Ends a request, without a reply, as soon as the customer picks something else. `pick$` has to emit the current pick
 * at once, and then every later pick.
 */
export function whilePicked<T>(pick$: Observable<unknown>): MonoTypeOperatorFunction<T> {
  return (reply$) =>
    defer(() => reply$.pipe(takeUntil(pick$.pipe(distinctUntilChanged(), skip(1)))));
}

/**
 * Emits when the customer changes to another product, so that data of the former one can be dropped. The first pick
 * does not count, nor does the end of a session.
 */
export const anotherPicked = (picked$: Observable<string | null>): Observable<unknown> =>
  picked$.pipe(
    filter((picked) => !!picked),
    distinctUntilChanged(),
    pairwise(),
  );
