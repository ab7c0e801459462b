import { Routes } from '@angular/router';
import { hostedPage } from '../shared/iframe/hosted-page';
import { notYet } from '../shared/notices/not-yet';

const maintenance = () =>
  import('../shared/notices/maintenance.page').then((m) => m.MaintenancePage);

const error = () =>
  import('../shared/errors/errors-app-message.page').then((m) => m.ErrorsAppMessageComponent);

/** The signed-in area. The footer stands beside these pages, see `shell/`. */
export default [
  { path: 'summary', loadChildren: () => import('./summary/summary.routes') },
  {
    path: 'discover',
    loadComponent: () => import('./discover/discover.page').then((m) => m.DiscoverPage),
  },
  hostedPage('store/store-update-device'),
  notYet('store'),
  notYet('zelkoran-club'),
  notYet('assistance-traza'),
  notYet('gestion-hogar'),
  { path: '', pathMatch: 'full', redirectTo: 'summary' },
  { path: 'maintenance-intranet/maintenance-general', loadComponent: maintenance },
  notYet('maintenance-intranet'),
  notYet('up-to-date'),
  notYet('deeplink'),
  notYet('chatbot'),
  notYet('disney'),
  notYet('benefits'),
  notYet('disney-frequent-questions'),
  notYet('disney-fq-content'),
  notYet('zunfo'),
  notYet('validation-redirect'),
  notYet('access-direct'),
  notYet('details-plan'),
  notYet('biometry'),
  notYet('recharge'),
  { path: 'error-page/:type', loadComponent: error },
  { path: 'error-page/:type/:typeComponent', loadComponent: error },
  notYet('oferta-contingente'),
  notYet('menu-burguer'),
  notYet('confirmation-prepost'),
] satisfies Routes;
