import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from './constants/main-routes';

/**
 * Opens the home in place of every page: nobody goes back to what has ended, and a page that a link has
 * opened before there was a home does not live on below it, with the line of that time.
 */
export function goHome(): () => Promise<boolean> {
  const nav = inject(NavController);
  return () => nav.navigateRoot(MainRoutes.home, { replaceUrl: true, animationDirection: 'back' });
}
