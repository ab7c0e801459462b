import { inject } from '@angular/core';
import { finalize, from, takeUntil } from 'rxjs';
import type { BlockStorageKeys } from '../../core/email-code-limiter';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { GIVEN_UP, ModalOpenerService } from '../../core/modal/modal-opener.service';
import { BlockNoticeComponent } from './block-notice.component';

/** Shows for how long too many codes have closed the flow, and then leads home. */
export function blockNotice(): (storage: BlockStorageKeys) => void {
  const modals = inject(ModalOpenerService);
  const home = goHome();
  const left = pageLeft();
  const read = async (storage: BlockStorageKeys) => {
    const options = { cssClass: 'mz-sheet' };
    const modal = await modals.open('Lo sentimos', BlockNoticeComponent, { storage }, options);
    return (await modal.onDidDismiss()).role !== GIVEN_UP;
  };
  let isOpen = false;
  return (storage) => {
    if (isOpen) return;
    isOpen = true;
    from(read(storage))
      .pipe(
        takeUntil(left),
        finalize(() => (isOpen = false)),
      )
      .subscribe((isRead) => isRead && void home());
  };
}
