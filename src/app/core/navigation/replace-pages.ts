import { inject } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { goHome } from '../go-home';

/** Address of the empty page. */
const BLANK = 'intranet/blank';

/**
 * Returns a function that closes all pages and opens a new one. An empty page opens in between: otherwise, when the
 * page is already open, Ionic would show the old one, with everything that the customer has filled in.
 */
export function replacePages(): (address: string | UrlTree) => Promise<void> {
  const nav = inject(NavController);
  const router = inject(Router);
  const home = goHome();
  return async (address) => {
    await nav.navigateRoot(BLANK, { animated: false, skipLocationChange: true });
    if (router.url !== `/${BLANK}`) return; // the session has ended, or another page is being opened
    const isOpen = await router.navigateByUrl(address, { replaceUrl: true }).catch((error) => {
      void home(); // nobody stays on the empty page
      throw error;
    });
    // a guard has refused the page: the home opens, unless another page is being opened
    if (!isOpen && !router.currentNavigation()) await home();
  };
}
