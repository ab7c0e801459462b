import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  EMPTY,
  filter,
  Observable,
  switchMap,
  tap,
} from 'rxjs';
import { NetworkStatus } from '../platform/network';
import { Phone } from '../platform/phone';
import { askedAgain } from './api/asked-again';
import { whileInView } from './in-view';

/**
 * Runs `ask` once after each return of the customer from another app, where he may have paid or topped up: as soon as
 * the page around this component is in view, and there is a network. It runs again if the network is lost meanwhile.
 * Without an answer the page stays as it is. `also$`: runs it, too, when this emits in view.
 */
export function afterReturn(
  ask: () => Observable<unknown>,
  also$: Observable<unknown> = EMPTY,
): void {
  const network = inject(NetworkStatus);
  const isDue = new BehaviorSubject(false);
  inject(Phone)
    .resume.pipe(takeUntilDestroyed())
    .subscribe(() => isDue.next(true));
  whileInView(() => also$.subscribe(() => isDue.next(true)));
  whileInView(() =>
    combineLatest([isDue, network.connected$])
      .pipe(
        filter(([is]) => is && network.connected),
        switchMap(() =>
          ask().pipe(
            askedAgain(network), // the first request after a sleep is easily lost
            catchError(() => EMPTY),
            tap({ complete: () => network.connected && isDue.next(false) }),
          ),
        ),
      )
      .subscribe(),
  );
}
