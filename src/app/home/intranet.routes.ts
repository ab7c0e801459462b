import { inject, provideEnvironmentInitializer } from '@angular/core';
import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { hostedPage } from '../shared/iframe/hosted-page';
import { notYet } from '../shared/notices/not-yet';
import { ShellService } from './shell/shell.service';

const maintenance = () =>
  import('../shared/notices/maintenance.page').then((m) => m.MaintenancePage);

const error = () =>
  import('../shared/errors/errors-app-message.page').then((m) => m.ErrorsAppMessageComponent);

/** Closed payments, under the name that the page shows. */
const PAYMENTS = [
  ['pay-amount-broke-app', 'Pago de recibos'],
  ['pay-amount-broke-all', 'Pago de recibos'],
  ['pay-amounttoup-broke-all', 'Recargas'],
  ['pay-amounttoup-broke-app', 'Recargas'],
  ['pay-amounttoup-broke-app-web', 'Recargas'],
];

const pages: Routes = [
  { path: 'summary', loadChildren: () => import('./summary/summary.routes') },
  {
    path: 'discover',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./discover/discover.page').then((m) => m.DiscoverPage),
  },
  hostedPage('store/store-update-device'),
  {
    path: 'store/store-stopper/:stopperReason',
    loadComponent: () =>
      import('../shared/stoppers/store-stopper.page').then((m) => m.StoreStopperPageComponent),
  },
  {
    path: 'store/store-contract/:type',
    loadComponent: () =>
      import('../store/contract/store-contract.page').then((m) => m.StoreContractPage),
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
  { ...notYet('up-to-date'), canActivate: [newDischargeGuard] },
  { path: 'deeplink', loadChildren: () => import('./deep-links.routes') },
  notYet('chatbot'),
  notYet('disney'),
  { ...notYet('benefits'), canActivate: [newDischargeGuard] },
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
  { path: 'biometry', loadChildren: () => import('../auth/biometry/biometry.routes') },
  notYet('recharge'),
  { path: 'error-page/:type', loadComponent: error },
  { path: 'error-page/:type/:typeComponent', loadComponent: error },
  notYet('oferta-contingente'),
  { path: 'menu-burguer', loadChildren: () => import('../auth/menu/menu.routes') },
  {
    path: 'confirmation-prepost',
    loadComponent: () =>
      import('./confirmation-prepost/confirmation-prepost.page').then(
        (m) => m.ConfirmationPrepostPage,
      ),
  },
];

/** The signed-in area. The footer stands beside these pages, see `shell/`. */
export default [
  {
    path: '',
    // before the first page shows: it sees every navigation
    providers: [provideEnvironmentInitializer(() => void inject(ShellService))],
    children: pages,
  },
] satisfies Routes;
