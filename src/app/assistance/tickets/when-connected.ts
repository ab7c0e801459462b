import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  filter,
  interval,
  map,
  Observable,
  race,
  retry,
  share,
  switchMap,
  take,
  takeUntil,
  throwError,
  throwIfEmpty,
  timer,
  using,
} from 'rxjs';
import { NetworkStatus } from '../../platform/network';

const SECOND = 1000;
const PATIENCE = 120;
/** A modem that starts anew takes a quarter of an hour at most until the phone is back on it. */
export const MODEM_PATIENCE = 900;
const PAUSE = 3000;
const TRIES = 10;

const isUnheard = (error: unknown) => error instanceof HttpErrorResponse && error.status === 0;

/** A request that is cut off would open the page for a missing network. */
export const whileConnected = <T>(network: NetworkStatus, request: Observable<T>): Observable<T> =>
  request.pipe(
    takeUntil(network.lost$),
    throwIfEmpty(() => new HttpErrorResponse({ status: 0 })),
  );

/**
 * Asks as soon as there is a network, and again when nothing answers: the phone hangs on the very modem
 * or line that is being reset. After `patience` seconds it is asked all the same.
 */
export function whenConnected<T>(
  network: NetworkStatus,
  ask: () => Observable<T>,
  patience = PATIENCE,
): Observable<T> {
  return defer(() => {
    let left = patience;
    // by its ticks, not by the clock: a phone that wakes up needs a moment until it has its network back
    const spent$ = interval(SECOND).pipe(
      map(() => --left),
      filter(() => left <= 0),
      share(),
    );
    const query = () => (network.connected ? whileConnected(network, ask()) : ask());
    const attempt = (): Observable<T> =>
      race(network.connected$.pipe(filter(() => network.connected)), spent$).pipe(
        take(1),
        switchMap(query),
        catchError((error: unknown) =>
          isUnheard(error) && left > 0
            ? timer(PAUSE).pipe(switchMap(attempt))
            : throwError(() => error),
        ),
      );
    return using(() => spent$.subscribe(), attempt);
  });
}

/** What nobody waits for is sent once there is a network, however long that takes. */
export const onceConnected = <T>(
  network: NetworkStatus,
  send: () => Observable<T>,
): Observable<T> =>
  network.connected$.pipe(
    filter(() => network.connected),
    take(1),
    switchMap(() => whileConnected(network, send())),
    retry({
      count: TRIES,
      delay: (error) => (isUnheard(error) ? timer(PAUSE) : throwError(() => error as unknown)),
    }),
  );
