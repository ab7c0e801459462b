import { inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { whileInView } from './in-view';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Priority of a page's own answer to the key. */
const PAGE = 10;
/** Sheets keep the key from the page behind them at 101. */
const SHEET = 102;

/**
 * What the phone's back key does while this page, or this sheet, is in view. `next` leaves the key to
 * whoever would have had it. Nothing happens under a spinner that covers the page's header.
 */
export function onBackKey(action: (next: () => void) => void, { inSheet = false } = {}): void {
  const { backButton } = inject(Platform);
  const spinner = inject(ExternalSpinnerService);
  whileInView(() =>
    // among equals the last one is asked first
    backButton.subscribeWithPriority(inSheet ? SHEET : PAGE, (next) => {
      if (!spinner.isBlocking()) action(next);
    }),
  );
}
