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
 * Fetches the pages and pictures for failures once the first screen has come to rest: in a browser they cannot
 * be fetched any more when the network is gone.
 */
export function fetchWhatFailuresNeed(): void {
  setTimeout(() => {
    keepPictures('assets/img/auth-tobe/cat-disconnected-modem.svg', 'assets/icon/svg/error_2.png');
    Promise.all([
      import('./shared/notices/offline.page'),
      import('./shared/modal/modal.component'),
      import('@ionic/angular/modal-controller'),
      import('@ionic/angular/alert-controller'),
    ]).catch(() => undefined); // a failure does no harm here
  }, FIRST_SCREEN);
}
