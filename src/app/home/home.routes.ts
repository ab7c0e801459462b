import { CanActivateFn, Route, Routes } from '@angular/router';
import { firstFor, Fits, onlyFor } from '../core/links/only-for';
import { withoutFooter } from '../core/navigation/footer';
import { buildSelectedProduct } from '../core/products/build-selected-product';
import { newDischargeGuard, newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import {
  isBundleProduct,
  isMobileProduct,
  isPrepaidProduct,
  ProductTypes,
} from '../core/products/product-types';
import { hasLine } from '../core/products/purchase-line';
import { scopeOf } from '../home-network/service-scope';
import { campaignLine } from '../partners/amazon/amazon-campaign';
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
  // this confirmation leads home, because no back end reports such an order yet
  { path: 'confirmation-prepost', redirectTo: '/intranet/summary' },
]);

/** The home, and the pages for the parts of a bundle. */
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

/** Route of a link that starts the card of a widget. The list of cards is loaded with the first such link. */
const widgetLink = (key: string, widget: string, ...canActivate: CanActivateFn[]): Route => ({
  ...cardLink(key, () =>
    import('./cards/widget-registry').then(({ WIDGET_CARDS }) => WIDGET_CARDS[widget].load!()),
  ),
  canActivate,
});

/** False for a line of a bundle: its plan does not change alone. */
const changesPlan: Fits = ({ productID }) => productID !== ProductTypes.POSTPAGO_JX;
const isHomeOrBundle: Fits = (product) => !isMobileProduct(product);
const isLineOrBundle: Fits = (product) =>
  isBundleProduct(product) || (isMobileProduct(product) && changesPlan(product));
const hasTv: Fits = (product) => ['TV_RED', 'ONLY_TV'].includes(scopeOf(product) ?? '');
const hasPartnerVideo: Fits = (product) => buildSelectedProduct(product, {}).hasBO;
const renewsDevices: Fits = (product) =>
  hasLine(product) && product.productID !== ProductTypes.RODIVED;

/** Links that begin a transaction, which the owner of a new line cannot do yet. */
const TRANSACTIONS: readonly Route[] = [
  // an empty page: the shell selects the tab of the club
  {
    path: 'jugar',
    loadComponent: () => import('../core/navigation/blank.page').then((m) => m.BlankPage),
  },
  widgetLink(
    'lma',
    'ServiceLmaComponent',
    onlyFor(({ phonesList }) => !!phonesList?.length),
  ),
  widgetLink('quib', 'ServiceQuibComponent', onlyFor(hasLine)),
  widgetLink('afirodived', 'AffiliateComponent', onlyFor(isPrepaidProduct)),
  widgetLink(
    'zelkbonoamazon',
    'ServiceAmazonComponent',
    firstFor((one) => !!campaignLine(one)),
  ),
  widgetLink('bonocomboplus', 'DisneyPlusComponent', onlyFor(hasPartnerVideo)),
  widgetLink(
    'decos',
    'ServiceEquipmentComponent',
    firstFor((one) => !!scopeOf(one)),
  ),
  widgetLink('bcanales', 'ServiceChannelBlockComponent', firstFor(hasTv)),
  widgetLink('cplhogar', 'ServiceExchangePlanComponent', firstFor(isHomeOrBundle)),
  widgetLink('cplmovil', 'ServiceExchangePlanComponent', firstFor(isLineOrBundle)),
  widgetLink('cambioplan', 'ServiceExchangePlanComponent', onlyFor(changesPlan)),
  widgetLink('package', 'PayAmountPackageComponent', onlyFor(hasLine)),
  widgetLink('benezelkoran', 'ServiceBenefitsPlanBlindajeComponent'),
  ...['home', 'hunter', 'push', 'popup', 'carrusel', 'tienda'].map((origin) =>
    widgetLink(`dovrin-${origin}`, 'CaeqComponent', onlyFor(renewsDevices)),
  ),
];

export const inLinks: Routes = [
  { path: '', canActivateChild: [newDischargeLinkGuard], children: [...TRANSACTIONS] },
  widgetLink('recarga', 'PayAmountToUpComponent', onlyFor(hasLine)),
  widgetLink('qpr-recarga', 'PayAmountToUpComponent', onlyFor(hasLine)),
  widgetLink('qpr-cplhogar', 'ServiceExchangePlanComponent', firstFor(isHomeOrBundle)),
  widgetLink('cplprepost', 'ServiceExchangePlanComponent', firstFor(isPrepaidProduct)),
  widgetLink('qpr-package', 'PayAmountPackageComponent', onlyFor(hasLine)),
  widgetLink('qpr-benezelkoran', 'ServiceBenefitsPlanBlindajeComponent'),
  ...['post', 'pre', 'hogar'].map((kind) =>
    widgetLink(`qpr-dovrin-home${kind}`, 'CaeqComponent', onlyFor(renewsDevices)),
  ),
];
