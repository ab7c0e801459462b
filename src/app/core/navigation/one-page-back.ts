import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Returns a function that goes back to the page below, and resolves with false when there is none. While the page
 * slides out, another tap does nothing: it would go back two pages.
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
