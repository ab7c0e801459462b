import { Routes } from '@angular/router';

export const inStore: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./landing/store.page').then((m) => m.StorePage),
  },
  {
    path: 'store-submenu/:identifier',
    loadComponent: () => import('./lists/submenu.page').then((m) => m.StoreSubmenuPage),
  },
  {
    path: 'store-submenu/:identifier/:access',
    loadComponent: () => import('./lists/submenu.page').then((m) => m.StoreSubmenuPage),
  },
  {
    path: 'store-sva2',
    loadComponent: () => import('./lists/contracted-channels.page').then((m) => m.StoreSva2Page),
  },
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
    loadComponent: () => import('./add-ons/call-plans.page').then((m) => m.CallPlansPage),
  },
  {
    path: 'store-sva-detail/multidestino',
    loadComponent: () =>
      import('./add-ons/call-plan-detail.page').then((m) => m.CallPlanDetailPage),
  },
  {
    path: 'store-resumen/multidestino/contrato',
    loadComponent: () => import('./add-ons/call-plan-order.page').then((m) => m.CallPlanOrderPage),
  },
  {
    path: 'confirmation-sva/multidestino/contrato',
    loadComponent: () =>
      import('./add-ons/call-plan-confirmation.page').then((m) => m.CallPlanConfirmationPage),
  },
  {
    path: 'store-error/:type',
    loadComponent: () => import('./errors/store-error.page').then((m) => m.StoreErrorPage),
  },
  {
    path: 'store-error/:type/:code',
    loadComponent: () => import('./errors/store-error.page').then((m) => m.StoreErrorPage),
  },
];

export const inExtranet: Routes = [
  {
    path: 'store-summary/:type',
    loadComponent: () => import('./order/summary.page').then((m) => m.StoreSummaryPage),
  },
];
