import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from './constants/main-routes';

/**
 * Returns a function that opens the home and closes all other pages. Back must not lead to a flow that has ended, or to
 * a page about a line that was selected before.
 */
export function goHome(): () => Promise<boolean> {
  const nav = inject(NavController);
  return () => nav.navigateRoot(MainRoutes.home, { replaceUrl: true, animationDirection: 'back' });
}
