import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  filter,
  interval,
  map,
  MonoTypeOperatorFunction,
  Observable,
  race,
  retry,
  share,
  switchMap,
  take,
  throwError,
  timer,
  using,
} from 'rxjs';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- a status may be written twice
import { isUnanswered } from '../../core/api/unanswered';
import { NetworkStatus } from '../../platform/network';

const SECOND = 1000;
const PATIENCE = 120;
/** Seconds that a restarting modem needs at most until the phone has its network back. */
export const MODEM_PATIENCE = 900;
const PAUSE = 3000;
const TRIES = 10;

const isUnheard = (error: unknown) => error instanceof HttpErrorResponse && error.status === 0;

/**
 * Asks as soon as there is a network, and again when no answer comes: the phone may use the very modem or line that is
 * being reset. After `patience` seconds it asks even without a network.
 */
export function whenConnected<T>(
  network: NetworkStatus,
  ask: () => Observable<T>,
  patience = PATIENCE,
): Observable<T> {
  return defer(() => {
    let left = patience;
    // counts ticks, not the clock: a phone that wakes up needs a moment until it has its network back
    const spent$ = interval(SECOND).pipe(
      map(() => --left),
      filter(() => left <= 0),
      share(),
    );
    const attempt = (): Observable<T> =>
      race(network.connected$.pipe(filter(() => network.connected)), spent$).pipe(
        take(1),
        switchMap(ask),
        catchError((error: unknown) =>
          isUnheard(error) && left > 0
            ? timer(PAUSE).pipe(switchMap(attempt))
            : throwError(() => error),
        ),
      );
    return using(() => spent$.subscribe(), attempt);
  });
}

/** Repeats a request that got no answer, for requests that the customer does not wait for. */
export const untilHeard = <T>(): MonoTypeOperatorFunction<T> =>
  retry({
    count: TRIES,
    delay: (error) => (isUnanswered(error) ? timer(PAUSE) : throwError(() => error as unknown)),
  });
