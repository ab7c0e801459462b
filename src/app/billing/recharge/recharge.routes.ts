import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { needsChoice } from '../../core/navigation/needs-choice.guard';
import { ProductService } from '../../core/products/product.service';
import { hasLine } from '../../core/products/purchase-line';
import { resultPage } from '../../shared/result/result-route';

/** False without a mobile line: a link may lead here from any product, and the customer then chooses a line. */
const isForLine = needsChoice(() => {
  const product = inject(ProductService).selectedProduct.current;
  return !!product && hasLine(product);
}, '/intranet/recharge/lines');

/** Pages of a top-up. Its payment page stands outside the signed-in area. */
export default [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [isForLine],
    loadComponent: () => import('./recharge-new.page').then((m) => m.RechargeNewComponent),
  },
  {
    path: 'lines',
    loadComponent: () => import('./lines.page').then((m) => m.RechargeLinesPage),
  },
  resultPage('error', () => import('./recharge-error').then((m) => m.rechargeError)),
] satisfies Routes;
