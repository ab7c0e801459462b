import { Routes } from '@angular/router';
import * as partners from '../partners/partners.routes';
import * as plans from '../plans/plans.routes';
import * as requests from '../requests/requests.routes';
import { hostedPage } from '../shared/iframe/hosted-page';
import * as store from '../store/store.routes';

/** "intranet/store": offers of every kind, and the pages that lead to them. */
export default [
  ...plans.inStore,
  ...store.inStore,
  ...requests.inStore,
  ...partners.inStore,
  hostedPage('store-update-device', { footer: false }),
  {
    path: 'store-stopper/:stopperReason',
    loadComponent: () =>
      import('../shared/stoppers/store-stopper.page').then((m) => m.StoreStopperPageComponent),
  },
] satisfies Routes;
