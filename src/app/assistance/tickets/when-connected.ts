import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  filter,
  Observable,
  race,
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

/**
 * Asks as soon as there is a network, and again when nothing answers: the phone hangs on the very modem
 * or line that is being reset. After two minutes it is asked all the same.
 */
export function whenConnected<T>(network: NetworkStatus, ask: () => Observable<T>): Observable<T> {
  return defer(() => {
    const end = Date.now() + PATIENCE;
    const left = () => Math.max(0, end - Date.now());
    // a query that is cut off would open the page for a missing network
    const query = () =>
      network.connected
        ? ask().pipe(
            takeUntil(network.lost$),
            throwIfEmpty(() => new HttpErrorResponse({ status: 0 })),
          )
        : ask();
    const attempt = (): Observable<T> =>
      race(network.connected$.pipe(filter(() => network.connected)), timer(left())).pipe(
        take(1),
        switchMap(query),
        catchError((error: unknown) =>
          error instanceof HttpErrorResponse && error.status === 0 && left() > 0
            ? timer(PAUSE).pipe(switchMap(attempt))
            : throwError(() => error),
        ),
      );
    return attempt();
  });
}
