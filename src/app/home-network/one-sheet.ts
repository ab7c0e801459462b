import { inject } from '@angular/core';
import { ModalOpenerService } from '../core/modal/modal-opener.service';

/**
 * Returns a function that opens a component above the page, and resolves to the value with which it closes. While one
 * is open, a second quick tap opens nothing and gets undefined.
 */
export function oneSheet() {
  const modals = inject(ModalOpenerService);
  let isOpen = false;
  return async <T>(...sheet: Parameters<ModalOpenerService['open']>): Promise<T | undefined> => {
    if (isOpen) return undefined;
    isOpen = true;
    try {
      const modal = await modals.open(...sheet);
      return (await modal.onWillDismiss<T>()).data;
    } finally {
      isOpen = false;
    }
  };
}

/** Option for a component that must not close by a tap beside it. */
export const FIRM = { backdropDismiss: false };
export const FIRM_SHEET = { ...FIRM, cssClass: 'mz-sheet' };
