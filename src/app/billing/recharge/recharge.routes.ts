import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { needsChoice } from '../../core/navigation/needs-choice.guard';
import { ProductService } from '../../core/products/product.service';
import { hasLine } from '../../core/products/purchase-line';
import { resultPage } from '../../shared/result/result-route';

/** A link may lead here while a product without a mobile line is selected: then the customer first chooses a line. */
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
