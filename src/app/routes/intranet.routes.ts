import { inject, provideEnvironmentInitializer } from '@angular/core';
import { RedirectCommand, Router, Routes } from '@angular/router';
import * as billing from '../billing/billing.routes';
import * as club from '../club/club.routes';
import { withoutFooter } from '../core/navigation/footer';
import { sessionGuard } from '../core/session/session.guard';
import { unlessSuspended } from '../core/suspension/unless-suspended';
import * as homeNetwork from '../home-network/home-network.routes';
import * as home from '../home/home.routes';
import { ShellService } from '../home/shell/shell.service';
import * as partners from '../partners/partners.routes';
import * as plans from '../plans/plans.routes';
import { resultPage } from '../shared/result/result-route';

const maintenance = () =>
  import('../shared/notices/maintenance.page').then((m) => m.MaintenancePage);

const redirect = () =>
  import('../shared/notices/validation-redirect.page').then((m) => m.ValidationRedirectPage);

const error = () => import('../shared/errors/flow-error').then((m) => m.flowError);

/** Addresses that say that payments are closed, each with the name that its page shows. */
const PAYMENTS = [
  ['pay-amount-broke-app', 'Pago de recibos'],
  ['pay-amount-broke-all', 'Pago de recibos'],
  ['pay-amounttoup-broke-all', 'Recargas'],
  ['pay-amounttoup-broke-app', 'Recargas'],
  ['pay-amounttoup-broke-app-web', 'Recargas'],
];

const pages: Routes = [
  {
    path: 'summary',
    data: { footerEvent: 'inicio_footer_click' },
    loadChildren: () => import('./summary.routes'),
  },
  { path: 'store', loadChildren: () => import('./store.routes') },
  { path: 'assistance-traza', loadChildren: () => import('./assistance-traza.routes') },
  {
    path: 'blank',
    // opened by links alone, never by its address. It needs a session: until there is one, the page
    // below stays
    canActivate: [
      sessionGuard,
      () =>
        !!inject(Router).currentNavigation()?.extras.skipLocationChange ||
        new RedirectCommand(inject(Router).parseUrl('/intranet/summary'), { replaceUrl: true }),
    ],
    loadComponent: () => import('../core/navigation/blank.page').then((m) => m.BlankPage),
  },
  { path: 'deeplink', loadChildren: () => import('./deep-links.routes') },
  ...home.inIntranet,
  ...billing.inIntranet,
  ...plans.inIntranet,
  ...homeNetwork.inIntranet,
  ...partners.inIntranet,
  ...club.inIntranet,
  {
    path: 'validation-redirect/zunfo',
    data: { flow: 'zunfo' },
    canActivate: [unlessSuspended('Streaming Zelkoran')],
    loadComponent: redirect,
  },
  { path: 'validation-redirect/:flow', loadComponent: redirect },
  ...withoutFooter([
    { path: 'biometry', loadChildren: () => import('../auth/biometry/biometry.routes') },
    { path: 'menu-burguer', loadChildren: () => import('../auth/menu/menu.routes') },
    { path: 'maintenance-intranet/maintenance-general', loadComponent: maintenance },
    ...PAYMENTS.map(([page, section]) => ({
      path: `maintenance-intranet/${page}`,
      loadComponent: maintenance,
      data: { section },
    })),
    resultPage('order-unknown', () =>
      import('../orders/unknown-order').then((m) => m.unknownOrder),
    ),
    resultPage('error-page/:type', error),
    resultPage('error-page/:type/:typeComponent', error),
  ]),
  { path: '**', redirectTo: '/intranet/summary' },
];

/** Signed-in area. The footer is beside these pages, see `home/shell/`. */
export default [
  {
    path: '',
    data: { footer: true },
    // made before the first page shows, because it has to see every navigation
    providers: [provideEnvironmentInitializer(() => void inject(ShellService))],
    children: pages,
  },
] satisfies Routes;
