import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { BehaviorSubject, filter, skip } from 'rxjs';
import { environment } from '../../environments/environment';
import { record } from './recorder';

export type PhoneKind = 'android' | 'ios' | 'browser';

/** Says which kind of phone this is, and when the customer leaves the app and comes back. */
@Injectable({ providedIn: 'root' })
export class Phone {
  private readonly platform = inject(Platform);
  readonly kind =
    playedKind() ?? (Capacitor.getPlatform() as PhoneKind | 'web').replace('web', 'browser');
  readonly isAndroid = this.kind === 'android';
  readonly isIos = this.kind === 'ios';
  /** True inside the native app; false in a browser that only plays a phone. */
  readonly isNative = Capacitor.isNativePlatform();
  /** False while another app is in front, or the screen is off. */
  readonly isAwake = new BehaviorSubject(true);
  readonly resume = this.isAwake.pipe(
    skip(1),
    filter((is) => is),
  );

  constructor() {
    // not by Ionic's `Platform`: it needs document events that phones send only with Cordova's support
    void import('@capacitor/app').then(({ App }) => {
      void App.addListener('pause', () => this.isAwake.next(false));
      void App.addListener('resume', () => this.isAwake.next(true));
    });
  }

  async ready(): Promise<void> {
    await this.platform.ready();
  }

  async hideSplashScreen(): Promise<void> {
    if (!this.isNative) return;
    await this.ready();
    await (await import('@capacitor/splash-screen')).SplashScreen.hide();
  }

  vibrate(duration: number): void {
    if (this.isNative)
      void import('@capacitor/haptics').then(({ Haptics }) => Haptics.vibrate({ duration }));
  }

  /** Closes the app. Only Android allows this. */
  exitApp(): void {
    record('phone', 'exit');
    if (this.isNative && this.isAndroid)
      void import('@capacitor/app').then(({ App }) => App.exitApp());
  }
}

/** Phone that a test or development build plays: "?phone=" names it, and the session keeps it. */
function playedKind(): PhoneKind | null {
  if (!environment.recorder) return null;
  const told = new URLSearchParams(location.search).get('phone');
  if (told) sessionStorage.setItem('phone', told);
  return sessionStorage.getItem('phone') as PhoneKind | null;
}

/** Reloads the whole app: nothing in memory survives. */
export function reloadApp(): void {
  location.reload();
}
