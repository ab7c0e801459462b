import { inject } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { goHome } from '../go-home';

/** The address of a page without anything, see the signed-in routes. */
const BLANK = 'intranet/blank';

/**
 * Opens a page in place of every other one, and makes it anew: else the same page, which shows or lies below,
 * would be taken up again with what was filled in there.
 */
export function openAnew(): (address: string | UrlTree) => Promise<unknown> {
  const nav = inject(NavController);
  const router = inject(Router);
  const home = goHome();
  return async (address) => {
    await nav.navigateRoot(BLANK, { animated: false, skipLocationChange: true });
    if (router.url !== `/${BLANK}`) return; // the session has ended, or another link has the way
    const isOpen = await router.navigateByUrl(address, { replaceUrl: true }).catch((error) => {
      void home(); // nobody stays on the empty page
      throw error;
    });
    // refused; or another link has come meanwhile, and has the way
    return isOpen || !!router.currentNavigation() || home();
  };
}
