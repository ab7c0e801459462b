import { inject, Injectable } from '@angular/core';
import { Phone } from './phone';

/** The strip with clock and battery above the app. A browser has none. */
@Injectable({ providedIn: 'root' })
export class StatusBar {
  private readonly phone = inject(Phone);

  /** "light": white text on a dark background; "default": dark text. */
  async set(text: 'light' | 'default', background: string): Promise<void> {
    if (!this.phone.isNative) return;
    const { StatusBar: bar, Style } = await import('@capacitor/status-bar');
    await bar.setStyle({ style: text === 'light' ? Style.Dark : Style.Light });
    if (this.phone.isAndroid) await bar.setBackgroundColor({ color: background });
  }
}

/** The top safe-area inset in pixels; 0 where the screen reports none. */
export function getSafeAreaTop(): number {
  const inset = getComputedStyle(document.documentElement).getPropertyValue('--ion-safe-area-top');
  return Number.parseInt(inset, 10) || 0;
}
