import { inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { onBackKey } from '../core/back-key';

/** Closes the sheet that holds this as a field, and lets the phone's back key do the same. */
export function sheetClose(): () => void {
  const modals = inject(ModalController);
  const close = () => void modals.dismiss();
  onBackKey(close, { inSheet: true });
  return close;
}
