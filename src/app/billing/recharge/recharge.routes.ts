import { Routes } from '@angular/router';
import { onlyFor } from '../../core/links/only-for';
import { hasLine } from '../../core/products/purchase-line';
import { resultPage } from '../../shared/result/result-route';

/** Pages of a top-up. Its payment page stands outside the signed-in area. */
export default [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [onlyFor(hasLine)],
    loadComponent: () => import('./recharge-new.page').then((m) => m.RechargeNewComponent),
  },
  resultPage('error', () => import('./recharge-error').then((m) => m.rechargeError)),
] satisfies Routes;
