import { Route, Routes } from '@angular/router';
import { withoutFooter } from '../core/navigation/footer';
import { newDischargeGuard, newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { cardLink } from '../shared/deep-link/card-link';
import { bundlePartGuard } from './bundle-part';

export const inIntranet = withoutFooter([
  {
    path: 'discover',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./discover/discover.page').then((m) => m.DiscoverPage),
  },
  {
    path: 'chatbot',
    loadComponent: () => import('./chatbot/chatbot.page').then((m) => m.ChatbotPage),
  },
  {
    path: 'access-direct',
    loadComponent: () =>
      import('./access-direct/access-direct.page').then((m) => m.AccessDirectPage),
  },
  // no back end tells of such an order yet: nothing is confirmed
  { path: 'confirmation-prepost', redirectTo: '/intranet/summary' },
]);

/** The home, and the pages that its cards open. */
export const inSummary: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./summary/summary.page').then((m) => m.SummaryPage),
  },
  {
    path: 'jx-detail/:type/:index',
    canActivate: [bundlePartGuard],
    loadComponent: () => import('./jx-detail/jx-detail.page').then((m) => m.JxDetailPage),
  },
  {
    path: 'view-jx-plan-blindaje',
    canActivate: [bundlePartGuard],
    loadComponent: () => import('./jx-blindaje/jx-blindaje.page').then((m) => m.JxBlindajePage),
  },
];

const changePlan = () =>
  import('./cards/shortcuts/service-change-plan.component').then(
    (m) => m.ServiceChangePlanComponent,
  );
const packages = () =>
  import('./cards/shortcuts/service-pay-amount-package.component').then(
    (m) => m.ServicePayAmountPackageComponent,
  );
const benefits = () =>
  import('./cards/shortcuts/service-benefits-plan-blindaje.component').then(
    (m) => m.ServiceBenefitsPlanBlindajeComponent,
  );
const device = () =>
  import('./cards/shortcuts/service-caeq.component').then((m) => m.ServiceCaeqComponent);

/** They begin a transaction: the owner of a new line waits. */
const TRANSACTIONS: readonly Route[] = [
  // the shell leads on from here
  { path: 'jugar', loadComponent: () => import('./shell/empty.page').then((m) => m.EmptyPage) },
  cardLink('lma', () => import('./cards/service-lma.component').then((m) => m.ServiceLmaComponent)),
  cardLink('quib', () =>
    import('./cards/service-quib.component').then((m) => m.ServiceQuibComponent),
  ),
  cardLink('afirodived', () =>
    import('./cards/service-join-rodived.component').then((m) => m.ServiceJoinRodivedComponent),
  ),
  cardLink('zelkbonoamazon', () =>
    import('./cards/service-amazon.component').then((m) => m.ServiceAmazonComponent),
  ),
  cardLink('bonocomboplus', () =>
    import('./cards/disney-banner.component').then((m) => m.DisneyBannerComponent),
  ),
  cardLink('decos', () =>
    import('./cards/shortcuts/service-equipment.component').then(
      (m) => m.ServiceEquipmentComponent,
    ),
  ),
  cardLink('bcanales', () =>
    import('./cards/shortcuts/service-channel-block.component').then(
      (m) => m.ServiceChannelBlockComponent,
    ),
  ),
  cardLink('cplhogar', changePlan),
  cardLink('package', packages),
  cardLink('benezelkoran', benefits),
  ...['home', 'hunter', 'push', 'popup', 'carrusel', 'tienda'].map((origin) =>
    cardLink(`dovrin-${origin}`, device),
  ),
];

export const inLinks: Routes = [
  { path: '', canActivateChild: [newDischargeLinkGuard], children: [...TRANSACTIONS] },
  ...['recarga', 'qpr-recarga'].map((key) =>
    cardLink(key, () =>
      import('./cards/top-up/pay-amount-to-up.component').then((m) => m.PayAmountToUpComponent),
    ),
  ),
  cardLink('qpr-cplhogar', changePlan),
  cardLink('cplprepost', changePlan),
  cardLink('qpr-package', packages),
  cardLink('qpr-benezelkoran', benefits),
  ...['post', 'pre', 'hogar'].map((kind) => cardLink(`qpr-dovrin-home${kind}`, device)),
];
