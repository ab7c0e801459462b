import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { resultPage } from '../shared/result/result-route';
import { CALLS, CONTRACTS, DATA_USE } from './addresses';
import { CallsFlowService } from './calls/calls-flow.service';
import { ContractsService } from './contracts/contracts.service';
import { partChosen, partPage } from './parts/part-route';

/** First page of the data use: the bundle's lines, or the chart of the selected line. */
const firstOfDataUse = (): string => {
  const product = inject(ProductService).selectedProduct.current;
  if (!product) return `/${MainRoutes.home}`;
  return isBundleProduct(product)
    ? `${DATA_USE}/phone-list`
    : `${DATA_USE}/data-chart/${product.identifier}`;
};

/** Opens a page only for the customer's own lines: an address may name any line. */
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
      resultPage('data-chart-error', () => import('./data-use/failed').then((m) => m.failed)),
    ],
  },
];

const needsSent = needsChoice(() => !!inject(CallsFlowService).sent(), CALLS);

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
      partPage(() => import('./contracts/part').then((m) => m.contractPart)),
      {
        path: 'list',
        canActivate: [needsChoice(() => !!inject(ContractsService).contracts(), CONTRACTS)],
        loadComponent: () => import('./contracts/list.page').then((m) => m.ContractListPage),
      },
      {
        path: 'view-contract',
        canActivate: [
          needsChoice(() => !!inject(ContractsService).selected(), `${CONTRACTS}/list`),
        ],
        loadComponent: () => import('./contracts/view.page').then((m) => m.ViewContractPage),
      },
      resultPage(
        'order-taking/confirmation',
        () => import('./contracts/results').then((m) => m.copyConfirmed),
        needsChoice(() => !!inject(ContractsService).attentionCode(), CONTRACTS),
      ),
      {
        path: 'order-taking',
        canActivate: [partChosen(`${CONTRACTS}/select-jx-product`)],
        loadComponent: () => import('./contracts/copy/copy.page').then((m) => m.ContractCopyPage),
      },
      resultPage('stopper', () => import('./contracts/results').then((m) => m.copyUnderWay)),
      resultPage('error', () => import('./contracts/results').then((m) => m.failed)),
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
      partPage(() => import('./calls/part').then((m) => m.callsPart)),
      {
        path: 'terms-and-conditions',
        canActivate: [needsChoice(() => !!inject(CallsFlowService).asked(), CALLS)],
        loadComponent: () => import('./calls/terms.page').then((m) => m.CallsTermsPage),
      },
      resultPage(
        'confirmation',
        () => import('./calls/results').then((m) => m.confirmed),
        needsSent,
      ),
      resultPage('warning', () => import('./calls/results').then((m) => m.underWay), needsSent),
      resultPage('error', () => import('./calls/results').then((m) => m.failed)),
    ],
  },
];
