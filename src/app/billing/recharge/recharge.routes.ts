import { Routes } from '@angular/router';
import { resultPage } from '../../shared/result/result-route';

/** Top-ups. Their payment page stands outside the signed-in area. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./recharge-new.page').then((m) => m.RechargeNewComponent),
  },
  resultPage('error', () => import('./recharge-error').then((m) => m.rechargeError)),
] satisfies Routes;
