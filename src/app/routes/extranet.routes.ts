import { Routes } from '@angular/router';
import * as assistance from '../assistance/assistance.routes';
import * as club from '../club/club.routes';
import * as extraLines from '../extra-lines/extra-lines.routes';
import * as lineRecords from '../line-records/line-records.routes';
import * as plans from '../plans/plans.routes';
import * as requests from '../requests/requests.routes';
import { hostedPage } from '../shared/iframe/hosted-page';
import { resultPage } from '../shared/result/result-route';
import * as store from '../store/store.routes';

/** "extranet": pages without the footer. */
export default [
  resultPage('stopper-reconnection/:uniqueCode', () =>
    import('../shared/stoppers/reactivation-under-way').then((m) => m.reactivationUnderWay),
  ),
  {
    path: 'store-stopper/:stopperReason',
    loadComponent: () =>
      import('../shared/stoppers/store-stopper.page').then((m) => m.StoreStopperPageComponent),
  },
  hostedPage('assistance-traza/trazabilidad'),
  hostedPage('view-recarga-dcp/:recargas'),
  ...requests.inExtranet,
  ...assistance.inExtranet,
  ...plans.inExtranet,
  ...store.inExtranet,
  ...extraLines.inExtranet,
  ...lineRecords.inExtranet,
  ...club.inExtranet,
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
