import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { withoutFooter } from '../core/navigation/footer';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { ProductTypes } from '../core/products/product-types';
import { unlessSuspended } from '../core/suspension/unless-suspended';
import { cardLink, pageLink } from '../shared/deep-link/card-link';
import { ChosenOffersService } from '../orders/chosen-offers.service';
import { commercialValidationGuard } from './home/entry/commercial-validation.guard';

const homeStopper = () => import('./stoppers/home-stopper.page').then((m) => m.HomeStopperPage);

const homePlans = () => import('./home/list/home-plans.page').then((m) => m.HomePlansPage);

const campaign = () => import('./home/campaign/campaign.page').then((m) => m.CampaignPage);
const campaignLink = () =>
  import('./home/campaign/campaign-link.component').then((m) => m.CampaignLinkComponent);

const contingent: Routes = [
  {
    path: 'oferta-contingente',
    loadComponent: () => import('./home/contingent/contingent.page').then((m) => m.ContingentPage),
  },
  // former addresses of its steps: they open the offer now
  { path: 'oferta-contingente/:step', redirectTo: 'oferta-contingente' },
];
const heldPlanPage = () => import('./held-plan/held-plan.page').then((m) => m.HeldPlanPage);

const sentPlan = () => import('./sent/sent-plan.page').then((m) => m.SentPlanPage);

const storeFlows = withoutFooter([
  { path: 'store-confirmation/upselling', loadComponent: sentPlan },
  {
    path: 'store-confirmation/capl-postpago',
    data: { isMobile: true },
    loadComponent: sentPlan,
  },
  {
    // `newDischargeGuard` looks for exactly this path
    path: 'store-upselling-mobile',
    canActivate: [newDischargeGuard],
    canActivateChild: [unlessSuspended('Cambiar mi plan')], // runs only after the other guard: each has its notice
    children: ['', ':type'].map((path) => ({
      path,
      loadComponent: () => import('./mobile/mobile-plans.page').then((m) => m.MobilePlansPage),
    })),
  },
  {
    path: 'store-reconfirmation/:type',
    loadComponent: () =>
      import('./mobile/reconfirmation/reconfirmation.page').then((m) => m.ReconfirmationPage),
  },
  {
    path: 'transaction-confirmation-segment/:type',
    loadComponent: () =>
      import('./mobile/order/confirmation.page').then((m) => m.MobileConfirmationPage),
  },
  ...['store-submenu/ServiceMigraPlanComponent', 'store-upselling'].flatMap((path) =>
    [path, `${path}/:access`].map((address) => ({
      path: address,
      data: { isOfBundle: path === 'store-upselling' },
      loadComponent: homePlans,
    })),
  ),
  {
    path: 'store-plan-recomendado',
    loadComponent: () =>
      import('./postpaid/recommended-plan.page').then((m) => m.RecommendedPlanPage),
  },
  {
    path: 'store-upselling-line-chooser-jx',
    loadComponent: () => import('./bundle/line-chooser.page').then((m) => m.LineChooserPage),
  },
  {
    path: 'store-upselling-plan-description-jx/:phoneNumber',
    loadComponent: () => import('./bundle/leaving-line.page').then((m) => m.LeavingLinePage),
  },
  {
    path: 'store-more-plan-detail',
    loadComponent: () => import('./postpaid/database-plan.page').then((m) => m.DatabasePlanPage),
  },
  {
    path: 'store-rodived',
    loadComponent: () => import('./postpaid/rodived.page').then((m) => m.RodivedPage),
  },
  {
    path: 'store-more-plans',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./postpaid/more-plans.page').then((m) => m.MorePlansPage),
  },
  {
    path: 'stopper-segment-capl-mobile/:type',
    loadComponent: () => import('./stoppers/mobile-stopper.page').then((m) => m.MobileStopperPage),
  },
  { path: 'store-hogar/stopper/:type/:filter', loadComponent: homeStopper },
  // some steps add a last segment, which is not used
  { path: 'store-hogar/stopper/:type/:filter/:flow', loadComponent: homeStopper },
  {
    path: 'store-upselling-validate-address',
    canActivate: [commercialValidationGuard],
    loadComponent: () => import('./address/address-check.page').then((m) => m.AddressCheckPage),
  },
  {
    path: 'store-upselling-update-address',
    loadComponent: () =>
      import('./address/address-correction.page').then((m) => m.AddressCorrectionPage),
  },
  {
    path: 'store-upselling-update-address-success',
    loadComponent: () => import('./address/address-updated.page').then((m) => m.AddressUpdatedPage),
  },
  {
    path: 'migra-fibra',
    pathMatch: 'full',
    loadComponent: () => import('./home/fibre/fibre-offer.page').then((m) => m.FibreOfferPage),
  },
  ...['resume/:filter', 'store-hogar/resume/:filter', 'migra-fibra/resume/:filter'].map((path) => ({
    path,
    loadComponent: () => import('./home/summary/summary.page').then((m) => m.HomePlanSummaryPage),
  })),
  {
    path: 'store-hogar/confirmation-migra/:filter',
    loadComponent: () =>
      import('./home/confirmation/confirmation.page').then((m) => m.HomePlanConfirmationPage),
  },
  ...['store-hogar/confirmation/:filter', 'migra-fibra/confirmation'].map((path) => ({
    path,
    loadComponent: () =>
      import('./home/confirmation/short-confirmation.page').then((m) => m.ShortConfirmationPage),
  })),
  {
    path: 'migra-fibra/stopper',
    loadComponent: () => import('./stoppers/no-fibre.page').then((m) => m.NoFibrePage),
  },
  {
    path: 'store-hogar',
    canActivate: [commercialValidationGuard],
    loadComponent: campaign,
    pathMatch: 'full',
  },
  {
    path: 'store-hogar/:filter',
    canActivate: [commercialValidationGuard],
    loadComponent: campaign,
  },
]);

export const inStore: Routes = [...contingent, ...storeFlows];

export const inExtranet: Routes = [
  {
    path: 'store-plan-detail/:access',
    canActivate: [
      needsChoice(
        // only for an offer of this run of the app: a stored one can no longer be ordered
        () => !!inject(ChosenOffersService).selectedPlanDetailStore.value,
        () => `/${MainRoutes.store}`,
      ),
    ],
    loadComponent: () =>
      import('./home/list/home-plan-detail.page').then((m) => m.HomePlanDetailPage),
  },
];

export const inIntranet: Routes = [
  { path: 'details-plan', loadComponent: heldPlanPage },
  ...contingent,
];

/** "details-plan", which also exists without the footer. */
export const heldPlan: Routes = [{ path: '', loadComponent: heldPlanPage }];

const isPostpaid = ({ productID }: { productID: number }) => productID === ProductTypes.POSTPAGO;

export const inLinks: Routes = [
  ...['completa-tv', 'completa-baf', 'aumenta-velocidad', 'migra-salto-0'].flatMap((key) => [
    cardLink(key, campaignLink),
    cardLink(`qpr-${key}`, campaignLink),
  ]),
  // for a customer who wants to pay less
  pageLink('qpr-cplmovil-down', isPostpaid, '/intranet/store/store-upselling-mobile/down'),
];
