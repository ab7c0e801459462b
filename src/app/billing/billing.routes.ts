import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { firstFor } from '../core/links/only-for';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { newDischargeGuard, newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { isBundleProduct, isPrepaidProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { actionLink } from '../shared/deep-link/card-link';
import { hostedPage } from '../shared/iframe/hosted-page';

const upToDate: Routes[number] = {
  path: 'up-to-date',
  data: { footer: false, tab: 'bills' },
  canActivate: [newDischargeGuard],
  loadChildren: () => import('./up-to-date/up-to-date.routes'),
};

const toBills = () => '/intranet/summary/receipt-list';

/** Only a bundle has bills for its parts. */
const hasParts = needsChoice(
  () => isBundleProduct(inject(ProductService).selectedProduct.current),
  toBills,
);

export const inIntranet: Routes = [
  upToDate,
  {
    path: 'recharge',
    data: { footer: false },
    loadChildren: () => import('./recharge/recharge.routes'),
  },
];

export const inSummary: Routes = [
  {
    path: 'receipt',
    canActivate: [newDischargeGuard],
    children: [
      hostedPage('detail', { footer: false }),
      hostedPage('jx/detail/:back'),
      {
        path: 'jx',
        canActivate: [hasParts],
        loadComponent: () =>
          import('./read-bill/receipt-payment-jx.page').then((m) => m.ReceiptPaymentJxComponent),
      },
      // not `redirectTo`, which would come before the guard for new lines
      { path: '', canActivate: [needsChoice(() => false, toBills)], children: [] },
    ],
  },
  {
    path: 'receipt-list/receipt-payment-jx',
    data: { footer: false },
    canActivate: [hasParts],
    loadComponent: () =>
      import('./choose-one-bill/no-consolidation.page').then((m) => m.NoConsolidationComponent),
  },
  ...['receipt-list', 'receipt-list/:fixedLine'].map((path) => ({
    path,
    data: { footer: false },
    loadComponent: () =>
      import('./choose-bills/receipt-list.page').then((m) => m.ReceiptListComponent),
  })),
  upToDate,
  { path: 'package', loadChildren: () => import('./packages/packages.routes') },
];

const link = (path: string, way: 'pay' | 'showBill') => ({
  ...actionLink(path, () =>
    import('./entry/bills-entry.service').then(
      (m) => (page) => inject(m.BillsEntryService)[way](page),
    ),
  ),
  canActivate: [
    firstFor((product) => !isPrepaidProduct(product)),
    // who has only prepaid lines goes home at once
    needsChoice(
      () => !isPrepaidProduct(inject(ProductService).selectedProduct.current),
      '/intranet/summary',
    ),
  ],
});

export const inLinks: Routes = [
  {
    path: '',
    canActivateChild: [newDischargeLinkGuard],
    children: [link('pagosmovil', 'pay'), link('verolis', 'showBill')],
  },
  ...['post', 'hogar'].flatMap((kind) => [
    link(`qpr-pagosmovil${kind}`, 'pay'),
    link(`qpr-verolis${kind}`, 'showBill'),
  ]),
];
