import { Routes } from '@angular/router';
import { newDischargeGuard } from '../../core/products/new-discharge.guard';
import { hostedPage } from '../../shared/iframe/hosted-page';
import { notYet } from '../../shared/notices/not-yet';
import { bundlePartGuard } from '../bundle-part';

/** The home, and the pages that its cards open. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./summary.page').then((m) => m.SummaryPage),
  },
  {
    path: 'jx-detail/:type/:index',
    canActivate: [bundlePartGuard],
    loadComponent: () => import('../jx-detail/jx-detail.page').then((m) => m.JxDetailPage),
  },
  {
    path: 'receipt',
    canActivate: [newDischargeGuard],
    children: [
      hostedPage('detail'),
      hostedPage('jx/detail/:back'),
      {
        path: 'jx',
        loadComponent: () =>
          import('../../billing/receipt-payment/receipt-payment-jx.page').then(
            (m) => m.ReceiptPaymentJxComponent,
          ),
      },
      {
        path: '',
        loadComponent: () =>
          import('../../billing/receipt-payment/receipt-payment-placeholder.page').then(
            (m) => m.ReceiptPaymentPlaceholderComponent,
          ),
      },
    ],
  },
  hostedPage('payment'),
  hostedPage('payment/:loadWebView'),
  hostedPage('view-detail-receipt'),
  {
    path: 'receipt-list/receipt-payment-jx',
    loadComponent: () =>
      import('../../billing/receipt-list/no-consolidation.page').then(
        (m) => m.NoConsolidationComponent,
      ),
  },
  ...['receipt-list', 'receipt-list/:fixedLine'].map((path) => ({
    path,
    loadComponent: () =>
      import('../../billing/receipt-list/receipt-list.page').then((m) => m.ReceiptListComponent),
  })),
  {
    path: 'up-to-date',
    canActivate: [newDischargeGuard],
    loadComponent: () =>
      import('../../billing/up-to-date/up-to-date.page').then((m) => m.UpToDatePage),
  },
  notYet('view-amazon'),
  notYet('amazon-terms'),
  notYet('view-amazon-suscriber'),
  notYet('view-amazon-process'),
  notYet('view-amazon-no'),
  notYet('view-amazon-payments'),
  notYet('view-amazon-ups'),
  notYet('amazon-cancel'),
  notYet('amazon-cancel-bye'),
  notYet('amazon-cancel-message'),
  notYet('amazon-cancel-retry'),
  notYet('amazon-stopper-mobile'),
  hostedPage('view-plan-change'),
  { path: 'package', loadChildren: () => import('../../billing/packages/packages.routes') },
  hostedPage('update-device'),
  notYet('lma'),
  hostedPage('view-quib'),
  hostedPage('unete-zelkoran-total'),
  hostedPage('view-recarga-dcp/:recargas'),
  hostedPage('view-plan-blindaje'),
  hostedPage('view-pasa-gigas'),
  hostedPage('view_afiliacion_desafiliacion'),
  {
    path: 'view-jx-plan-blindaje',
    canActivate: [bundlePartGuard],
    loadComponent: () => import('../jx-blindaje/jx-blindaje.page').then((m) => m.JxBlindajePage),
  },
  hostedPage('add-line-jx'),
  notYet('benefits'),
] satisfies Routes;
