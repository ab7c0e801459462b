import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from './constants/main-routes';

/** Opens the home in place of the page: nobody goes back to what has ended. */
export function goHome(): () => Promise<boolean> {
  const nav = inject(NavController);
  return () =>
    nav.navigateForward(MainRoutes.home, { replaceUrl: true, animationDirection: 'back' });
}
