import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Subject } from 'rxjs';
import { Phone } from './phone';
import { record } from './recorder';

export interface PushMessage {
  title?: string;
  body?: string;
  data: Partial<Record<string, string>>;
}

/** Push messages of the phone. A browser gets no token and no message; tests feed the subjects. */
@Injectable({ providedIn: 'root' })
export class Notifications {
  private readonly phone = inject(Phone);
  /** The device's push token, when it is asked for and whenever the push service renews it. */
  readonly token$ = new Subject<string>();
  /** Arrived while the app was in front. */
  readonly received$ = new Subject<PushMessage>();
  /** Tapped by the customer. */
  readonly opened$ = new Subject<PushMessage>();
  private listening?: Promise<void>;

  /** Starts to listen for messages, and emits the tap that has started the app. */
  listen(): Promise<void> {
    return (this.listening ??= this.addListeners());
  }

  /** Asks for the permission and for the token. */
  async register(): Promise<void> {
    // the plugin `NoPush` marks a build without the operator's file for push messages
    if (!this.phone.isNative || Capacitor.isPluginAvailable('NoPush')) return;
    await this.listen();
    const { PushNotifications: push } = await import('@capacitor/push-notifications');
    if ((await push.requestPermissions()).receive === 'granted') await push.register();
  }

  /** Shows a message that came while the app was in front: Android does not show it by itself then. */
  async show({ title = '', body = '', data }: PushMessage): Promise<void> {
    record('phone', 'notice', { title, body, data });
    if (!this.phone.isNative) return;
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    await LocalNotifications.schedule({
      notifications: [
        {
          id: Date.now() % 2 ** 31, // the phone takes no larger number
          title,
          body,
          smallIcon: 'notification_icon',
          iconColor: '#019DF4',
          extra: data,
          isExactNotification: false, // else Android asks for the right to set alarms first
        },
      ],
    });
  }

  private async addListeners(): Promise<void> {
    if (!this.phone.isNative) return;
    const { PushNotifications: push } = await import('@capacitor/push-notifications');
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    await push.addListener('registration', ({ value }) => this.token$.next(value));
    await push.addListener('pushNotificationReceived', (message) => this.received$.next(message));
    await push.addListener('pushNotificationActionPerformed', ({ notification }) =>
      this.opened$.next(notification),
    );
    await LocalNotifications.addListener(
      'localNotificationActionPerformed',
      ({ notification: { title, body, extra } }) =>
        this.opened$.next({ title, body, data: extra as PushMessage['data'] }),
    );
  }
}
