import { Routes } from '@angular/router';
import { resultPage } from '../../shared/result/result-route';

/** Pages for the bills of the older back offices, and the error pages of all bills. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./receipt-mobile.page').then((m) => m.ReceiptMobilePage),
  },
  resultPage('error', () => import('./receipt-mobile-error').then((m) => m.scheduleFailed)),
  resultPage('error-stop', () => import('./receipt-mobile-error').then((m) => m.billsRefused)),
  resultPage('error-list', () => import('./receipt-mobile-error').then((m) => m.billsMissing)),
  {
    path: 'receipt-all',
    loadComponent: () => import('./receipt-all.page').then((m) => m.ReceiptAllComponent),
  },
] satisfies Routes;
