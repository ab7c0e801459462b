import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { ConnectionStatus } from '@capacitor/network';
import { BehaviorSubject, distinctUntilChanged, filter, fromEvent, map, merge } from 'rxjs';

/** Whether the phone has any network. A phone that cannot tell counts as connected. */
@Injectable({ providedIn: 'root' })
export class NetworkStatus {
  private readonly state = new BehaviorSubject(globalThis.navigator?.onLine !== false);
  readonly connected$ = this.state.pipe(
    map(() => this.connected), // the browser may learn of a new network later than the phone
    distinctUntilChanged(),
  );
  readonly lost$ = this.connected$.pipe(filter((connected) => !connected));

  constructor() {
    merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).subscribe((event) =>
      this.state.next(event.type === 'online'),
    );
    if (Capacitor.isNativePlatform()) void this.followPhone();
  }

  get connected(): boolean {
    return this.state.value && navigator.onLine !== false; // a request can fail before the "offline" event comes
  }

  private async followPhone(): Promise<void> {
    const { Network } = await import('@capacitor/network');
    // `connected` waits until Android has reached the internet, but some networks let only the operator through
    const hear = ({ connectionType }: ConnectionStatus) =>
      this.state.next(connectionType !== 'none');
    await Network.addListener('networkStatusChange', hear);
    hear(await Network.getStatus());
  }
}
