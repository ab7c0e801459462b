import { inject, Injectable } from '@angular/core';
import { Phone } from './phone';
import { record } from './recorder';

/** The contract portal takes the customer's token in its address, which nobody may write down. */
const withoutToken = (url: string) => url.replace(/([?&]token=)[^&#]+/, '$1…');

/** Shows web pages and hands links to other apps. Callers pass addresses that they have checked. */
@Injectable({ providedIn: 'root' })
export class Browser {
  private readonly phone = inject(Phone);

  /** In the phone's own browser, dialer, mail or store app. */
  openOutside(url: string): void {
    record('browser', 'outside', withoutToken(url));
    window.open(url, this.phone.isNative ? '_system' : '_blank', 'noopener');
  }

  /** In a browser above the app, which the customer closes to return. */
  async openInside(url: string): Promise<void> {
    record('browser', 'inside', withoutToken(url));
    if (!this.phone.isNative) window.open(url, '_blank', 'noopener');
    else await (await import('@capacitor/browser')).Browser.open({ url });
  }
}
