import { inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { onBackKey } from '../core/back-key';

/** Returns a function that closes the sheet in which it was created. The phone's back key then does the same. */
export function sheetClose(): () => void {
  const modals = inject(ModalController);
  const close = () => void modals.dismiss();
  onBackKey(close, { inSheet: true });
  return close;
}
