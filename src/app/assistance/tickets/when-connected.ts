import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  filter,
  Observable,
  race,
  retry,
  switchMap,
  take,
  takeUntil,
  throwError,
  throwIfEmpty,
  timer,
} from 'rxjs';
import { NetworkStatus } from '../../platform/network';

const PATIENCE = 120_000;
const PAUSE = 3000;
const TRIES = 10;

const isUnheard = (error: unknown) => error instanceof HttpErrorResponse && error.status === 0;

/** A request that is cut off would open the page for a missing network. */
const whileConnected = <T>(network: NetworkStatus, request: Observable<T>): Observable<T> =>
  request.pipe(
    takeUntil(network.lost$),
    throwIfEmpty(() => new HttpErrorResponse({ status: 0 })),
  );

/**
 * Asks as soon as there is a network, and again when nothing answers: the phone hangs on the very modem
 * or line that is being reset. After two minutes it is asked all the same.
 */
export function whenConnected<T>(network: NetworkStatus, ask: () => Observable<T>): Observable<T> {
  return defer(() => {
    const end = Date.now() + PATIENCE;
    const left = () => Math.max(0, end - Date.now());
    const query = () => (network.connected ? whileConnected(network, ask()) : ask());
    const attempt = (): Observable<T> =>
      race(network.connected$.pipe(filter(() => network.connected)), timer(left())).pipe(
        take(1),
        switchMap(query),
        catchError((error: unknown) =>
          isUnheard(error) && left() > 0
            ? timer(PAUSE).pipe(switchMap(attempt))
            : throwError(() => error),
        ),
      );
    return attempt();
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
