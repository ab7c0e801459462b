import { Routes } from '@angular/router';
import { withoutFooter } from '../core/navigation/footer';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { isPrepaidProduct } from '../core/products/product-types';
import { pageLink } from '../shared/deep-link/card-link';
import { hostedPage } from '../shared/iframe/hosted-page';
import { resultPage } from '../shared/result/result-route';

const club = () => import('./club-page/zelkoran-club.page').then((m) => m.ZelkoranClubComponent);

/** Pages of the club, with the footer and without. */
export const clubPages: Routes = [
  ...withoutFooter([
    resultPage('error', () => import('./club-page/zelkoran-club-error').then((m) => m.clubError)),
    {
      path: 'promotion-page',
      loadComponent: () => import('./club-page/promotion.page').then((m) => m.PromotionPage),
    },
    {
      path: 'club-roulette',
      pathMatch: 'full',
      loadComponent: () => import('./roulette/club-roulette.page').then((m) => m.ClubRoulettePage),
    },
    {
      path: 'club-roulette/roulette-tyc-page',
      loadComponent: () => import('./roulette/roulette-tyc.page').then((m) => m.RouletteTycPage),
    },
  ]),
  { path: '', data: { tab: 'club' }, loadComponent: club },
];

export const inIntranet: Routes = [
  { path: 'zelkoran-club', children: clubPages },
  {
    path: 'benefits',
    data: { footer: false },
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./hub/benefits.page').then((m) => m.BenefitsComponent),
  },
];

export const inSummary = withoutFooter([
  { path: 'benefits', loadChildren: () => import('./bonuses/bonuses.routes') },
]);

export const inExtranet: Routes = [
  {
    path: 'to-play',
    canActivate: [newDischargeGuard],
    children: [
      hostedPage('iframe/to-play', { backTo: '/intranet/zelkoran-club' }),
      { path: '', pathMatch: 'full', redirectTo: '/intranet/zelkoran-club' },
    ],
  },
];

/** Links to the club; one leads on to the draws at once. */
export const inLinks: Routes = [
  { path: 'zclub-sorteos', data: { opensDraws: true }, loadComponent: club },
  pageLink('zclub-ruleta', isPrepaidProduct, '/intranet/zelkoran-club/club-roulette'),
];
