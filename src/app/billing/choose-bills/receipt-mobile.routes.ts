import { Routes } from '@angular/router';

const error = () =>
  import('./receipt-mobile-error.page').then((m) => m.ReceiptMobileErrorComponent);

/** Bills outside the signed-in area, and what is shown in their place. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./receipt-mobile.page').then((m) => m.ReceiptMobilePage),
  },
  { path: 'error', loadComponent: error },
  { path: 'error-stop', loadComponent: error, data: { isStop: true } },
  {
    path: 'receipt-all',
    loadComponent: () => import('./receipt-all.page').then((m) => m.ReceiptAllComponent),
  },
] satisfies Routes;
