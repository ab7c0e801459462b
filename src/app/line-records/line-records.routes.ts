import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { CALLS, CONTRACTS, DATA_USE } from './addresses';
import { CallsFlowService } from './calls/calls-flow.service';
import { ContractsService } from './contracts/contracts.service';
import { partChosen } from './parts/part-chosen.guard';

/** The bundle's lines, or the chart of the selected line. */
const firstOfDataUse = (): string => {
  const product = inject(ProductService).selectedProduct.current;
  if (!product) return `/${MainRoutes.home}`;
  return isBundleProduct(product)
    ? `${DATA_USE}/phone-list`
    : `${DATA_USE}/data-chart/${product.identifier}`;
};

/** An address may name any line. */
const isOwnLine: CanActivateFn = ({ paramMap }) => {
  const product = inject(ProductService).selectedProduct.current;
  const lines = isBundleProduct(product) ? (product?.phonesList ?? []) : [product];
  return (
    lines.some((line) => line?.identifier === paramMap.get('line')) ||
    inject(Router).parseUrl(DATA_USE)
  );
};

export const inAssistance: Routes = [
  {
    path: 'assistance-data-consumption',
    children: [
      { path: '', pathMatch: 'full', redirectTo: firstOfDataUse },
      {
        path: 'phone-list',
        loadComponent: () => import('./data-use/lines.page').then((m) => m.DataUseLinesPage),
      },
      {
        path: 'data-chart/:line',
        canActivate: [isOwnLine],
        loadComponent: () => import('./data-use/chart.page').then((m) => m.DataUseChartPage),
      },
      {
        path: 'data-chart-error',
        loadComponent: () => import('./data-use/error.page').then((m) => m.DataUseErrorPage),
      },
    ],
  },
];

const needsSent = needsChoice(
  () => !!inject(CallsFlowService).sent(),
  () => CALLS,
);

export const inExtranet: Routes = [
  {
    path: 'download-of-contracts',
    children: [
      {
        path: '',
        pathMatch: 'full',
        canActivate: [partChosen(`${CONTRACTS}/select-jx-product`)],
        loadComponent: () => import('./contracts/entry.page').then((m) => m.ContractsEntryPage),
      },
      {
        path: 'select-jx-product',
        loadComponent: () => import('./contracts/part.page').then((m) => m.ContractPartPage),
      },
      {
        path: 'list',
        canActivate: [
          needsChoice(
            () => !!inject(ContractsService).contracts(),
            () => CONTRACTS,
          ),
        ],
        loadComponent: () => import('./contracts/list.page').then((m) => m.ContractListPage),
      },
      {
        path: 'view-contract',
        canActivate: [
          needsChoice(
            () => !!inject(ContractsService).selected(),
            () => `${CONTRACTS}/list`,
          ),
        ],
        loadComponent: () => import('./contracts/view.page').then((m) => m.ViewContractPage),
      },
      {
        path: 'order-taking/confirmation',
        canActivate: [
          needsChoice(
            () => !!inject(ContractsService).attentionCode(),
            () => CONTRACTS,
          ),
        ],
        loadComponent: () =>
          import('./contracts/copy/copy-confirmation.page').then((m) => m.CopyConfirmationPage),
      },
      {
        path: 'order-taking',
        canActivate: [partChosen(`${CONTRACTS}/select-jx-product`)],
        loadComponent: () => import('./contracts/copy/copy.page').then((m) => m.ContractCopyPage),
      },
      {
        path: 'stopper',
        loadComponent: () => import('./contracts/stopper.page').then((m) => m.ContractStopperPage),
      },
      {
        path: 'error',
        loadComponent: () => import('./contracts/error.page').then((m) => m.ContractsErrorPage),
      },
    ],
  },
  {
    path: 'calls-traffic',
    children: [
      {
        path: '',
        pathMatch: 'full',
        canActivate: [partChosen(`${CALLS}/select-jx-product`)],
        loadComponent: () => import('./calls/request.page').then((m) => m.CallsRequestPage),
      },
      {
        path: 'select-jx-product',
        loadComponent: () => import('./calls/part.page').then((m) => m.CallsPartPage),
      },
      {
        path: 'terms-and-conditions',
        canActivate: [
          needsChoice(
            () => !!inject(CallsFlowService).asked(),
            () => CALLS,
          ),
        ],
        loadComponent: () => import('./calls/terms.page').then((m) => m.CallsTermsPage),
      },
      {
        path: 'confirmation',
        canActivate: [needsSent],
        loadComponent: () =>
          import('./calls/confirmation.page').then((m) => m.CallsConfirmationPage),
      },
      {
        path: 'warning',
        canActivate: [needsSent],
        loadComponent: () => import('./calls/warning.page').then((m) => m.CallsWarningPage),
      },
      {
        path: 'error',
        loadComponent: () => import('./calls/error.page').then((m) => m.CallsErrorPage),
      },
    ],
  },
];
