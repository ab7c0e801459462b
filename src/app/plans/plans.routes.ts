import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { notYet, notYetLink } from '../shared/notices/not-yet';

const homeStopper = () => import('./stoppers/home-stopper.page').then((m) => m.HomeStopperPage);

const homePlans = () => import('./home/list/home-plans.page').then((m) => m.HomePlansPage);

export const inStore: Routes = [
  {
    // the guard knows the address by this path alone
    path: 'store-upselling-mobile',
    canActivate: [newDischargeGuard],
    children: ['', ':type'].map((path) => ({
      path,
      loadComponent: () => import('./mobile/mobile-plans.page').then((m) => m.MobilePlansPage),
    })),
  },
  {
    path: 'transaction-confirmation-segment/:type',
    loadComponent: () => import('./mobile/confirmation.page').then((m) => m.MobileConfirmationPage),
  },
  ...['store-submenu/ServiceMigraPlanComponent', 'store-upselling'].flatMap((path) => [
    { path, loadComponent: homePlans },
    { path: `${path}/:access`, loadComponent: homePlans },
  ]),
  {
    path: 'store-plan-recomendado',
    loadComponent: () =>
      import('./postpaid/recommended-plan.page').then((m) => m.RecommendedPlanPage),
  },
  {
    path: 'store-rodived',
    loadComponent: () => import('./postpaid/rodived.page').then((m) => m.RodivedPage),
  },
  {
    path: 'store-more-plans',
    canActivate: [newDischargeGuard],
    loadComponent: () =>
      import('./postpaid/prepaid-catalogue.page').then((m) => m.PrepaidCataloguePage),
  },
  {
    path: 'stopper-segment-capl-mobile/:type',
    loadComponent: () => import('./stoppers/mobile-stopper.page').then((m) => m.MobileStopperPage),
  },
  { path: 'store-hogar/stopper/:type/:filter', loadComponent: homeStopper },
  // some steps add a segment that means nothing
  { path: 'store-hogar/stopper/:type/:filter/:flow', loadComponent: homeStopper },
  ...['resume/:filter', 'store-hogar/resume/:filter', 'migra-fibra/resume/:filter'].map((path) => ({
    path,
    loadComponent: () => import('./home/summary/summary.page').then((m) => m.HomePlanSummaryPage),
  })),
  {
    path: 'store-hogar/confirmation-migra/:filter',
    loadComponent: () =>
      import('./home/confirmation/confirmation.page').then((m) => m.HomePlanConfirmationPage),
  },
  {
    path: 'migra-fibra/stopper',
    loadComponent: () => import('./stoppers/no-fibre.page').then((m) => m.NoFibrePage),
  },
];

export const inExtranet: Routes = [];

export const inIntranet: Routes = [notYet('details-plan'), notYet('oferta-contingente')];

/** "details-plan", also without the footer. */
export const planDetail: Routes = [notYet('')];

export const inLinks: Routes = [
  ...['completa-tv', 'completa-baf', 'aumenta-velocidad', 'migra-salto-0'].flatMap((key) => [
    notYetLink(key),
    notYetLink(`qpr-${key}`),
  ]),
];
