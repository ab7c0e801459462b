import { Route, Routes } from '@angular/router';
import { withoutFooter } from '../core/navigation/footer';
import { newDischargeGuard, newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { ContractedProduct } from '../core/products/product-records';
import {
  isBundleProduct,
  isMobileProduct,
  isPrepaidProduct,
  ProductTypes,
} from '../core/products/product-types';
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
const widgetLink = (key: string, widget: string): Route =>
  cardLink(key, () =>
    import('./cards/widget-registry').then(({ WIDGET_CARDS }) => WIDGET_CARDS[widget].load!()),
  );

/** Route of a link to a better plan. `isFor` says for which products, when the key names them. */
const planLink = (key: string, isFor?: (product: ContractedProduct) => boolean): Route => ({
  ...widgetLink(key, 'ServiceExchangePlanComponent'),
  data: { isFor },
});
const isHomeOrBundle = (product: ContractedProduct) => !isMobileProduct(product);
/** False for a line of a bundle: its plan does not change alone. */
const isLineOrBundle = (product: ContractedProduct) =>
  product.productID === ProductTypes.POSTPAGO ||
  isPrepaidProduct(product) ||
  isBundleProduct(product);

/** Links that begin a transaction, which the owner of a new line cannot do yet. */
const TRANSACTIONS: readonly Route[] = [
  // an empty page: the shell selects the tab of the club
  {
    path: 'jugar',
    loadComponent: () => import('../core/navigation/blank.page').then((m) => m.BlankPage),
  },
  widgetLink('lma', 'ServiceLmaComponent'),
  widgetLink('quib', 'ServiceQuibComponent'),
  widgetLink('afirodived', 'AffiliateComponent'),
  widgetLink('zelkbonoamazon', 'ServiceAmazonComponent'),
  widgetLink('bonocomboplus', 'DisneyPlusComponent'),
  widgetLink('decos', 'ServiceEquipmentComponent'),
  widgetLink('bcanales', 'ServiceChannelBlockComponent'),
  planLink('cplhogar', isHomeOrBundle),
  planLink('cplmovil', isLineOrBundle),
  planLink('cambioplan'),
  widgetLink('package', 'PayAmountPackageComponent'),
  widgetLink('benezelkoran', 'ServiceBenefitsPlanBlindajeComponent'),
  ...['home', 'hunter', 'push', 'popup', 'carrusel', 'tienda'].map((origin) =>
    widgetLink(`dovrin-${origin}`, 'CaeqComponent'),
  ),
];

export const inLinks: Routes = [
  { path: '', canActivateChild: [newDischargeLinkGuard], children: [...TRANSACTIONS] },
  widgetLink('recarga', 'PayAmountToUpComponent'),
  widgetLink('qpr-recarga', 'PayAmountToUpComponent'),
  planLink('qpr-cplhogar', isHomeOrBundle),
  planLink('cplprepost', isPrepaidProduct),
  widgetLink('qpr-package', 'PayAmountPackageComponent'),
  widgetLink('qpr-benezelkoran', 'ServiceBenefitsPlanBlindajeComponent'),
  ...['post', 'pre', 'hogar'].map((kind) => widgetLink(`qpr-dovrin-home${kind}`, 'CaeqComponent')),
];
