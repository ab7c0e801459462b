import { inject, Injectable } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { goHome } from '../go-home';

/** Address of the empty page. */
const BLANK = 'intranet/blank';

/** Lets the last link win. An earlier one may still be loading code or cards: it then opens nothing. */
@Injectable({ providedIn: 'root' })
export class LastLink {
  private count = 0;

  /** Call it for each link. The returned function is true until the next link comes: ask it after each pause. */
  begin(): () => boolean {
    const number = ++this.count;
    return () => number === this.count;
  }
}

/**
 * Returns a function that closes all pages and opens a new one. An empty page opens in between: otherwise, when the
 * page is already open, Ionic would show the old one, with everything that the customer has filled in. The function
 * resolves with false when the page in view is opening another one instead.
 */
export function replacePages(): (address: string | UrlTree) => Promise<boolean> {
  const nav = inject(NavController);
  const router = inject(Router);
  const links = inject(LastLink);
  const home = goHome();
  return async (address) => {
    const isLast = links.begin();
    await nav.navigateRoot(BLANK, { animated: false, skipLocationChange: true });
    if (!isLast()) return true;
    if (router.url !== `/${BLANK}`) return !router.currentNavigation();
    const isOpen = await router.navigateByUrl(address, { replaceUrl: true }).catch((error) => {
      if (isLast()) void home(); // nobody stays on the empty page
      throw error;
    });
    // a guard has refused the page: the home opens, unless another page is being opened
    if (!isOpen && isLast() && !router.currentNavigation()) await home();
    return true;
  };
}
