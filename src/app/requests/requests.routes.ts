import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { notYet } from '../shared/notices/not-yet';

const error = () => import('./ends/error.page').then((m) => m.RequestErrorPage);
const oldTechnology = () => import('./ends/old-tech.page').then((m) => m.OldTechnologyPage);

export const inStore: Routes = [];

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
  { ...notYet('dovrin/:entrypoint'), canActivate: [newDischargeGuard] },
];
