import { Routes } from '@angular/router';
import { resultPage } from '../../shared/result/result-route';

/** Pages of bills outside the signed-in area, and their error pages. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./receipt-mobile.page').then((m) => m.ReceiptMobilePage),
  },
  resultPage('error', () => import('./receipt-mobile-error').then((m) => m.billsFailed)),
  resultPage('error-stop', () => import('./receipt-mobile-error').then((m) => m.billsRefused)),
  {
    path: 'receipt-all',
    loadComponent: () => import('./receipt-all.page').then((m) => m.ReceiptAllComponent),
  },
] satisfies Routes;
