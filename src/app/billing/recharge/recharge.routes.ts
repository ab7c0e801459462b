import { Routes } from '@angular/router';
import { resultPage } from '../../shared/result/result-route';

/** Pages of a top-up. The payment's own stands outside the signed-in area. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./recharge-new.page').then((m) => m.RechargeNewComponent),
  },
  resultPage('error', () => import('./recharge-error').then((m) => m.rechargeError)),
] satisfies Routes;
