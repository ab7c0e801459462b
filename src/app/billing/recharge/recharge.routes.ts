import { Routes } from '@angular/router';

/** Top-ups. Their payment page stands outside the signed-in area. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./recharge-new.page').then((m) => m.RechargeNewComponent),
  },
  {
    path: 'error',
    loadComponent: () => import('./recharge-error.page').then((m) => m.RechargeErrorComponent),
  },
] satisfies Routes;
