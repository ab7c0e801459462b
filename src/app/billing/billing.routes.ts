import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { hostedPage } from '../shared/iframe/hosted-page';

const upToDate: Routes[number] = {
  path: 'up-to-date',
  canActivate: [newDischargeGuard],
  loadComponent: () => import('./up-to-date/up-to-date.page').then((m) => m.UpToDatePage),
};

export const inIntranet: Routes = [
  upToDate,
  { path: 'recharge', loadChildren: () => import('./recharge/recharge.routes') },
];

export const inSummary: Routes = [
  {
    path: 'receipt',
    canActivate: [newDischargeGuard],
    children: [
      hostedPage('detail'),
      hostedPage('jx/detail/:back'),
      {
        path: 'jx',
        loadComponent: () =>
          import('./receipt-payment/receipt-payment-jx.page').then(
            (m) => m.ReceiptPaymentJxComponent,
          ),
      },
      {
        path: '',
        loadComponent: () =>
          import('./receipt-payment/receipt-payment-placeholder.page').then(
            (m) => m.ReceiptPaymentPlaceholderComponent,
          ),
      },
    ],
  },
  {
    path: 'receipt-list/receipt-payment-jx',
    loadComponent: () =>
      import('./receipt-list/no-consolidation.page').then((m) => m.NoConsolidationComponent),
  },
  ...['receipt-list', 'receipt-list/:fixedLine'].map((path) => ({
    path,
    loadComponent: () =>
      import('./receipt-list/receipt-list.page').then((m) => m.ReceiptListComponent),
  })),
  upToDate,
  { path: 'package', loadChildren: () => import('./packages/packages.routes') },
];
