import { Injector } from '@angular/core';
import { keepPictures } from './shared/preload-image';

const FIRST_SCREEN = 3000;

/** Fetches the first screens while the app itself is still starting, instead of one after another. */
export function fetchFirstScreens(): void {
  void import('./core/start-up/support.page');
  if (localStorage.getItem('contractedProducts') === null) {
    void import('./auth/auth-tobe.routes');
    void import('./auth/on-boarding/on-boarding.page');
  } else {
    void import('./routes/intranet.routes');
    void import('./routes/summary.routes');
    void import('./home/summary/summary.page');
  }
}

/**
 * In a browser, code and pictures cannot be fetched once the network is gone. What says so to the
 * customer, or that something failed, is fetched when the first screen has come to rest.
 */
export function fetchWhatFailuresNeed(injector: Injector): void {
  setTimeout(() => {
    keepPictures('assets/img/auth-tobe/cat-disconnected-modem.svg', 'assets/icon/svg/error_2.png');
    Promise.all([
      import('./core/load-anew').then((m) => m.tellWhatWasSent(injector)),
      import('./core/navigation/blank.page'),
      import('./shared/notices/offline.page'),
      import('./shared/modal/modal.component'),
      import('@ionic/angular/modal-controller'),
      import('@ionic/angular/alert-controller'),
    ]).catch(() => undefined); // nobody waits for it
  }, FIRST_SCREEN);
}
