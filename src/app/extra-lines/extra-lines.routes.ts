import { inject } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { environment } from '../../environments/environment';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { resultPage } from '../shared/result/result-route';
import { lmaAddress } from './addresses';
import { FlowRecord } from './flow-record.service';
import { holderGuard } from './holder.guard';

/** Guards for pages that need a chosen line, and for pages that also need its new plan. */
const needsLine = needsChoice(
  () => !!inject(FlowRecord).current.joining,
  () => lmaAddress('home'),
);
const needsPlan = needsChoice(
  () => !!inject(FlowRecord).current.joining?.offer,
  () => lmaAddress('home'),
);

const page = (
  path: string,
  loadComponent: Route['loadComponent'],
  ...guards: (typeof needsLine)[]
): Route => ({
  path,
  pathMatch: 'full',
  canActivate: [holderGuard, ...guards],
  loadComponent,
});

/** Pages of the additional lines, the same at each of their three addresses. */
export const pages: Routes = [
  page('affiliate-line', () =>
    import('./affiliate-line/lma-affiliate-line.page').then((m) => m.LmaAffiliateLineComponent),
  ),
  page('affiliates', () =>
    import('./affiliates/lma-affiliates.page').then((m) => m.LmaAffiliatesComponent),
  ),
  page('empty', () => import('./ends/lma-empty.page').then((m) => m.LmaEmptyComponent)),
  resultPage('error', () => import('./ends/lma-error').then((m) => m.lmaError), holderGuard),
  page('success', () => import('./ends/lma-success.page').then((m) => m.LmaSuccessComponent)),
  page(
    'summary',
    () => import('./summary/lma-summary.page').then((m) => m.LmaSummaryComponent),
    needsPlan,
  ),
  page(
    'terms',
    () => import('./summary/lma-terms.page').then((m) => m.LmaTermsComponent),
    needsPlan,
  ),
  page(
    'compare-benefits',
    () =>
      import('./compare-benefits/lma-compare-benefits.page').then(
        (m) => m.LmaCompareBenefitsComponent,
      ),
    needsLine,
  ),
  environment.production
    ? { path: 'login', redirectTo: lmaAddress('home') }
    : {
        path: 'login',
        loadComponent: () => import('./login/lma-login.page').then((m) => m.LmaLoginComponent),
      },
  page('', () => import('./home/lma-home.page').then((m) => m.LmaHomeComponent)),
];

export const inSummary: Routes = [{ path: 'lma', children: pages }];

export const inExtranet: Routes = [{ path: 'lma', children: pages }];
