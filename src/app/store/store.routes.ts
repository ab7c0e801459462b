import { Params, Routes } from '@angular/router';
import { withoutFooter } from '../core/navigation/footer';
import { resultPage } from '../shared/result/result-route';

const storeError = () => import('./store-error').then((m) => m.storeError);

const purchases = withoutFooter([
  {
    path: 'store-detail',
    loadComponent: () => import('./lists/device-detail.page').then((m) => m.StoreDetailPage),
  },
  {
    path: 'store-sva2',
    loadComponent: () => import('./lists/contracted-channels.page').then((m) => m.StoreSva2Page),
  },
  // a home plan has its own summary and confirmation
  { path: 'store-summary/upselling', redirectTo: 'resume/upselling' },
  {
    path: 'store-summary/:type',
    loadComponent: () => import('./order/summary.page').then((m) => m.StoreSummaryPage),
  },
  {
    path: 'store-confirmation/:type',
    loadComponent: () => import('./order/confirmation.page').then((m) => m.StoreConfirmationPage),
  },
  {
    path: 'store-contract/:type',
    loadComponent: () => import('./contract/store-contract.page').then((m) => m.StoreContractPage),
  },
  {
    path: 'store-sva-hogar/:type',
    loadComponent: () => import('./add-ons/offers.page').then((m) => m.AddOnOffersPage),
  },
  {
    path: 'store-sva-detail/:type',
    loadComponent: () => import('./add-ons/detail.page').then((m) => m.AddOnDetailPage),
  },
  // a form asks which add-on the customer cancels, and why
  {
    path: 'store-resumen/:type/cancelar',
    redirectTo: '/extranet/assistance-request-main/form/cancel_additional_service',
  },
  {
    path: 'store-resumen/:type/:typeForm',
    loadComponent: () => import('./add-ons/order.page').then((m) => m.AddOnOrderPage),
  },
  {
    path: 'confirmation-sva/:type/:typeForm',
    loadComponent: () => import('./add-ons/confirmation.page').then((m) => m.AddOnConfirmationPage),
  },
]);

/** Lists of offers that show without the footer. */
const LISTS_WITHOUT_FOOTER = ['ServiceEquipmentComponent', 'ServiceChannelBlockComponent'];
/** Flows whose error pages show without the footer. */
const ERRORS_WITHOUT_FOOTER = [
  'upselling',
  'sva',
  'device',
  'streaming',
  'COMBO+',
  'ZEVOD+',
  'Star+',
];
const list = {
  footer: ({ identifier }: Params) => !LISTS_WITHOUT_FOOTER.includes(identifier as string),
};
const failure = { footer: ({ type }: Params) => !ERRORS_WITHOUT_FOOTER.includes(type as string) };

export const inStore: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: { tab: 'store', footerEvent: 'tienda_footer_click' },
    loadComponent: () => import('./landing/store.page').then((m) => m.StorePage),
  },
  ...['store-submenu/:identifier', 'store-submenu/:identifier/:access'].map((path) => ({
    path,
    data: list,
    loadComponent: () => import('./lists/submenu.page').then((m) => m.StoreSubmenuPage),
  })),
  // older addresses of the same lists
  { path: 'store-sva/:access', redirectTo: 'store-submenu/ServiceChannelBlockComponent/home' },
  { path: 'store-device/:access', redirectTo: 'store-submenu/ServiceEquipmentComponent/home' },
  ...purchases,
  { ...resultPage('store-error/:type', storeError), data: failure },
  { ...resultPage('store-error/:type/:code', storeError), data: failure },
];

export const inExtranet: Routes = [
  { path: 'store-summary/upselling', redirectTo: '/intranet/store/resume/upselling' },
  {
    path: 'store-summary/:type',
    loadComponent: () => import('./order/summary.page').then((m) => m.StoreSummaryPage),
  },
];
