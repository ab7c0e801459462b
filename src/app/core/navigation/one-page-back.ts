import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Leads from this page to the one below, and says whether there was one. A second quick tap, while the page slides out,
 * is ignored: it would lead a page too far.
 */
export function onePageBack(): () => Promise<boolean> {
  const nav = inject(NavController);
  let leaving: Promise<boolean> | null = null;
  return () =>
    (leaving ??= nav.pop().then((hasPage) => {
      if (!hasPage) leaving = null;
      return hasPage;
    }));
}
