import { Routes } from '@angular/router';
import { notYet } from '../shared/notices/not-yet';

const maintenance = () =>
  import('../shared/notices/maintenance.page').then((m) => m.MaintenancePage);

/** Closed payments, under the name that the page shows. */
const PAYMENTS = [
  ['pay-amount-broke-app', 'Pago de recibos'],
  ['pay-amount-broke-all', 'Pago de recibos'],
  ['pay-amounttoup-broke-all', 'Recargas'],
  ['pay-amounttoup-broke-app', 'Recargas'],
  ['pay-amounttoup-broke-app-web', 'Recargas'],
];

/** The signed-in area. The footer stands beside these pages, see `shell/`. */
export default [
  { path: 'summary', loadChildren: () => import('./summary/summary.routes') },
  {
    path: 'discover',
    loadComponent: () => import('./discover/discover.page').then((m) => m.DiscoverPage),
  },
  notYet('store'),
  notYet('zelkoran-club'),
  notYet('assistance-traza'),
  notYet('gestion-hogar'),
  { path: '', pathMatch: 'full', redirectTo: 'summary' },
  { path: 'maintenance-intranet/maintenance-general', loadComponent: maintenance },
  ...PAYMENTS.map(([page, section]) => ({
    path: `maintenance-intranet/${page}`,
    loadComponent: maintenance,
    data: { section },
  })),
  notYet('up-to-date'),
  { path: 'deeplink', loadChildren: () => import('./deep-links.routes') },
  notYet('chatbot'),
  notYet('disney'),
  notYet('benefits'),
  notYet('disney-frequent-questions'),
  notYet('disney-fq-content'),
  notYet('zunfo'),
  {
    path: 'validation-redirect/:flow',
    loadComponent: () =>
      import('../shared/notices/validation-redirect.page').then((m) => m.ValidationRedirectPage),
  },
  notYet('access-direct'),
  notYet('details-plan'),
  notYet('biometry'),
  notYet('recharge'),
  notYet('error-page'),
  notYet('oferta-contingente'),
  notYet('menu-burguer'),
  notYet('confirmation-prepost'),
] satisfies Routes;
