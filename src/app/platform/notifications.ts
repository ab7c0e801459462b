import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Phone } from './phone';

export interface PushMessage {
  title?: string;
  body?: string;
  data: Record<string, string>;
}

/** Push messages of the phone. A browser gets no token and no message; tests feed the subjects. */
@Injectable({ providedIn: 'root' })
export class Notifications {
  private readonly phone = inject(Phone);
  /** The device's push token, now and whenever the push service renews it. */
  readonly token$ = new Subject<string>();
  /** Arrived while the app was in front. */
  readonly received$ = new Subject<PushMessage>();
  /** Tapped by the customer. */
  readonly opened$ = new Subject<PushMessage>();

  /** Asks for the permission and begins to listen. */
  async register(): Promise<void> {
    if (!this.phone.isNative) return;
    const { PushNotifications: push } = await import('@capacitor/push-notifications');
    await push.addListener('registration', ({ value }) => this.token$.next(value));
    await push.addListener('pushNotificationReceived', (message) => this.received$.next(message));
    await push.addListener('pushNotificationActionPerformed', ({ notification }) =>
      this.opened$.next(notification),
    );
    if ((await push.requestPermissions()).receive === 'granted') await push.register();
  }

  async clearBadge(): Promise<void> {
    if (!this.phone.isNative) return;
    const { PushNotifications: push } = await import('@capacitor/push-notifications');
    await push.removeAllDeliveredNotifications();
  }
}
