import { Routes } from '@angular/router';

export const inStore: Routes = [
  {
    path: 'store-contract/:type',
    loadComponent: () => import('./contract/store-contract.page').then((m) => m.StoreContractPage),
  },
];

export const inExtranet: Routes = [];
