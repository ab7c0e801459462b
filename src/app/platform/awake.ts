import { inject } from '@angular/core';
import { filter, Observable, startWith, switchMap } from 'rxjs';
import { NetworkStatus } from './network';
import { Phone } from './phone';

/** Now, and when the phone wakes up: each time it has a network, which it finds a little later. */
export function awake(): Observable<unknown> {
  const network = inject(NetworkStatus);
  return inject(Phone).resume.pipe(
    startWith(undefined),
    switchMap(() => network.connected$),
    filter(() => network.connected),
  );
}
