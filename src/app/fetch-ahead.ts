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
export function fetchWhatFailuresNeed(): void {
  setTimeout(() => {
    new Image().src = 'assets/img/auth-tobe/cat-disconnected-modem.svg';
    new Image().src = 'assets/icon/svg/error_2.png';
    void import('./shared/notices/offline.page');
    void import('./shared/modal/modal.component');
    void import('@ionic/angular/modal-controller');
  }, FIRST_SCREEN);
}
