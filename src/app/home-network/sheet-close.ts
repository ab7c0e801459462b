import { inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { onBackKey } from '../core/back-key';

/** Closes the sheet that it is a field of, as the phone's back key does. */
export function sheetClose(): () => void {
  const modals = inject(ModalController);
  const close = () => void modals.dismiss();
  onBackKey(close, { inSheet: true });
  return close;
}
