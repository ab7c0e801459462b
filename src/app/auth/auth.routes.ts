import { Routes } from '@angular/router';
import { signedInGuard } from '../core/session/session.guard';

/** The former sign-in, and the customer's profile. */
export default [
  {
    path: 'on-boarding',
    loadComponent: () =>
      import('./older/older-on-boarding.page').then((m) => m.OlderOnBoardingPage),
  },
  {
    path: 'login',
    loadComponent: () => import('./older/older-login.page').then((m) => m.OlderLoginPage),
  },
  {
    path: 'profile',
    canActivate: [signedInGuard],
    loadComponent: () => import('./profile/profile.page').then((m) => m.ProfilePage),
  },
] satisfies Routes;
