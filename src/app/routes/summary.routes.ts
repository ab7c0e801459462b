import { Routes } from '@angular/router';
import * as billing from '../billing/billing.routes';
import * as club from '../club/club.routes';
import * as extraLines from '../extra-lines/extra-lines.routes';
import * as home from '../home/home.routes';
import * as partners from '../partners/partners.routes';
import { hostedPage } from '../shared/iframe/hosted-page';

/** "intranet/summary": the home, and the pages that its cards open. */
export default [
  ...home.inSummary,
  ...billing.inSummary,
  ...partners.inSummary,
  ...extraLines.inSummary,
  ...club.inSummary,
  hostedPage('payment', { footer: false }),
  hostedPage('payment/:loadWebView', { footer: false }),
  hostedPage('view-detail-receipt'),
  hostedPage('view-plan-change'),
  hostedPage('update-device', { footer: false }),
  hostedPage('view-quib'),
  hostedPage('unete-zelkoran-total'),
  hostedPage('view-recarga-dcp/:recargas'),
  hostedPage('view-plan-blindaje'),
  hostedPage('view-pasa-gigas'),
  hostedPage('view_afiliacion_desafiliacion'),
  hostedPage('add-line-jx'),
] satisfies Routes;
