import { Routes } from '@angular/router';
import { notYet } from '../shared/notices/not-yet';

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
  notYet('profile'),
] satisfies Routes;
