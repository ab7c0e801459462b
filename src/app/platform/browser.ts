import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import type { WindowEvent } from './operator-plugins';
import { Phone } from './phone';
import { record } from './recorder';

/** The bar of a window above the app; without a caption there is none. */
export interface WindowBar {
  closeCaption?: string;
  barColor?: string;
}

export interface FollowedWindow extends WindowBar {
  /** Loads the page unseen, until `EmbeddedBrowser.show`. Check `hasEmbeddedBrowser` first. */
  hidden?: boolean;
  /** Text in the addresses that the window may show. All others open in the phone's own browser. */
  keepsTo?: string;
}

/** A bar with a title. The window has room for it only in its closing button, where blanks push it to the middle. */
export function titledBar(title: string): WindowBar {
  const blanks = Math.floor(window.innerWidth / 12) - Math.floor(title.length / 2) - 1;
  return { closeCaption: `X${' '.repeat(Math.max(0, blanks))}${title}`, barColor: '#019DF4' };
}

/** Hides the customer's token from the records: the contract portal takes it in its address. */
const withoutToken = (url: string) => url.replace(/([?&]token=)[^&#]+/, '$1…');

/** Milliseconds in which the same address counts as a second quick tap. */
const ECHO = 1000;

/** Shows web pages and hands links to other apps. Callers pass addresses that they have checked. */
@Injectable({ providedIn: 'root' })
export class Browser {
  private readonly phone = inject(Phone);
  private last = { url: '', at: 0 };

  /** Opens an address in the phone's own browser, dialer, mail or store app. */
  openOutside(url: string): void {
    if (this.isEcho(url)) return;
    record('browser', 'outside', withoutToken(url));
    window.open(url, this.phone.isNative ? '_system' : '_blank', 'noopener');
  }

  /** Opens a web page in a browser above the app, which the customer closes to return. */
  async openInside(url: string): Promise<void> {
    if (!this.isEcho(url)) await this.showInside(url);
  }

  /** Opens a web page in a window above the app, without reporting what that loads. */
  openAbove(url: string, bar: WindowBar): void {
    if (!this.isEcho(url)) this.openFollowed(url, bar).subscribe();
  }

  /**
   * Opens a window above the app and emits which pages it loads. Unsubscribing closes the window. Without the
   * operator's own browser the page opens as in `openInside`, and nothing more is emitted.
   */
  openFollowed(url: string, options: FollowedWindow = {}): Observable<WindowEvent> {
    return new Observable((subscriber) => {
      const window = import('./operator-plugins').then(async ({ EmbeddedBrowser }) => {
        const listener = await EmbeddedBrowser.addListener('window', (event) => {
          subscriber.next(event);
          if (event.type === 'exit') subscriber.complete();
        });
        await EmbeddedBrowser.open({ url, ...options });
        return async () => {
          await listener.remove();
          await EmbeddedBrowser.close();
        };
      });
      void window.catch(() => this.showInside(url).finally(() => subscriber.complete()));
      return () => void window.then((close) => close()).catch(() => undefined);
    });
  }

  private async showInside(url: string): Promise<void> {
    record('browser', 'inside', withoutToken(url));
    if (!this.phone.isNative) window.open(url, '_blank', 'noopener');
    // iOS 16 takes no address with a blank or an accent in it
    else await (await import('@capacitor/browser')).Browser.open({ url: new URL(url).href });
  }

  private isEcho(url: string): boolean {
    const { last } = this;
    this.last = { url, at: performance.now() };
    return last.url === url && this.last.at - last.at < ECHO;
  }
}
