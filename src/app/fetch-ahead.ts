const FIRST_SCREEN = 3000;

/**
 * In a browser, code and pictures cannot be fetched once the network is gone. What says so to the
 * customer, or that something failed, is fetched when the first screen has come to rest.
 */
export function fetchAhead(): void {
  setTimeout(() => {
    new Image().src = 'assets/img/auth-tobe/cat-disconnected-modem.svg';
    new Image().src = 'assets/icon/svg/error_2.png';
    void import('./shared/notices/offline.page');
    void import('./shared/modal/modal.component');
    void import('@ionic/angular/modal-controller');
  }, FIRST_SCREEN);
}
