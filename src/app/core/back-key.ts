import { inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { whileInView } from './in-view';
import { ExternalSpinnerService } from './spinner/external-spinner.service';

/** Priority of a page's own handler. */
const PAGE = 10;
/** Priority of a sheet's handler: above 101, where `keepBackButtonInOverlays` stops the key. */
const SHEET = 102;

/**
 * Runs `action` when the phone's back key is pressed while this page, or this sheet, is in view. `next` passes the key
 * on to the next handler. Nothing happens under a spinner that covers the page's header.
 */
export function onBackKey(action: (next: () => void) => void, { inSheet = false } = {}): void {
  const { backButton } = inject(Platform);
  const spinner = inject(ExternalSpinnerService);
  whileInView(() =>
    // among handlers of the same priority, Ionic calls the newest first
    backButton.subscribeWithPriority(inSheet ? SHEET : PAGE, (next) => {
      if (!spinner.isBlocking()) action(next);
    }),
  );
}
