import { inject, Injectable } from '@angular/core';
import { defer, filter, finalize, fromEvent, map, Observable, switchMap } from 'rxjs';
import { SmsWatch, SmsWatchPlugin } from './operator-plugins';
import { Phone } from './phone';

/**
 * Reads arriving messages, so that nobody has to type a code. Only Android lets an app do so; a
 * browser that plays an Android phone hears the events that a test sends.
 */
@Injectable({ providedIn: 'root' })
export class SmsReceiver {
  private readonly phone = inject(Phone);

  /** The texts that arrive while somebody listens; none without the customer's permission. */
  readonly messages$: Observable<string> = defer(() => this.isAllowed()).pipe(
    filter((isAllowed) => isAllowed),
    switchMap(() => {
      void this.ask((plugin) => plugin.start());
      return fromEvent<Event & { body: string }>(document, 'onSMSArrive').pipe(
        finalize(() => void this.ask((plugin) => plugin.stop())),
      );
    }),
    map(({ body }) => body),
  );

  /** Resolves when the customer has answered. Without the permission, codes are typed. */
  async requestPermissionSMSReceive(): Promise<void> {
    await this.ask((plugin) => plugin.requestPermissions());
  }

  private async isAllowed(): Promise<boolean> {
    if (!this.phone.isNative) return this.phone.isAndroid;
    const permission = await this.ask((plugin) => plugin.checkPermissions());
    return permission?.receive === 'granted';
  }

  private async ask<T>(question: (plugin: SmsWatchPlugin) => Promise<T>): Promise<T | undefined> {
    if (!this.phone.isNative || !this.phone.isAndroid) return undefined;
    return question(SmsWatch).catch(() => undefined);
  }
}
