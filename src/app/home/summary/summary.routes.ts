import { Routes } from '@angular/router';
import { newDischargeGuard } from '../../core/products/new-discharge.guard';
import { notYet } from '../../shared/notices/not-yet';

/** The home, and the pages that its cards open. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./summary.page').then((m) => m.SummaryPage),
  },
  notYet('jx-detail'),
  { ...notYet('receipt'), canActivate: [newDischargeGuard] },
  notYet('payment'),
  notYet('view-detail-receipt'),
  notYet('receipt-list'),
  notYet('up-to-date'),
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
  notYet('view-plan-change'),
  notYet('package'),
  notYet('update-device'),
  notYet('lma'),
  notYet('view-quib'),
  notYet('unete-zelkoran-total'),
  notYet('view-recarga-dcp'),
  notYet('view-plan-blindaje'),
  notYet('view-pasa-gigas'),
  notYet('view_afiliacion_desafiliacion'),
  notYet('view-jx-plan-blindaje'),
  notYet('add-line-jx'),
  notYet('benefits'),
] satisfies Routes;
