import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';

const error = () => import('./ends/error.page').then((m) => m.RequestErrorPage);
const oldTechnology = () => import('./ends/old-tech.page').then((m) => m.OldTechnologyPage);

const line = () => import('./menu/line.page').then((m) => m.RequestLinePage);
const history = () => import('./history/history.page').then((m) => m.RequestsHistoryPage);

export const inStore: Routes = [
  { path: 'store-requests-history', data: { isStore: true }, loadComponent: history },
];

export const inExtranet: Routes = [
  {
    path: 'assistance-request-stopper-screen/:pendingType/:cancellationType/:uniqueCode',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./ends/stopper.page').then((m) => m.RequestStopperPage),
  },
  { path: 'assistance-request-error/:type', loadComponent: error },
  { path: 'assistance-request-error/:type/:cancellationType', loadComponent: error },
  { path: 'assistance-request-old-tech-error/:type', loadComponent: oldTechnology },
  { path: 'store-old-tech-error/:type', data: { isOfStore: true }, loadComponent: oldTechnology },
  {
    path: 'assistance-request-contract/:type',
    loadComponent: () => import('./ends/terms.page').then((m) => m.RequestTermsPage),
  },
  {
    path: 'dovrin/:entrypoint',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./device-renewal.page').then((m) => m.DeviceRenewalPage),
  },
  { path: 'requests-history/:historyType', loadComponent: history },
  {
    path: 'store-requests-history/:historyType',
    data: { isStore: true },
    loadComponent: history,
  },
  {
    path: 'assistance-request-options',
    loadComponent: () => import('./menu/menu.page').then((m) => m.RequestMenuPage),
  },
  {
    path: 'assistance-request-options-submenu/:submenuActivated',
    loadComponent: () => import('./menu/history-menu.page').then((m) => m.HistoryMenuPage),
  },
  { path: 'assistance-select-line', loadComponent: line },
  { path: 'assistance-select-line/:type', loadComponent: line },
  {
    path: 'assistance-request-main/assistance-request-select-type-cancellation',
    loadComponent: () =>
      import('./menu/cancellation-type.page').then((m) => m.CancellationTypePage),
  },
  {
    path: 'assistance-request-link/:type',
    loadComponent: () =>
      import('./information/information.page').then((m) => m.RequestInformationPage),
  },
];
