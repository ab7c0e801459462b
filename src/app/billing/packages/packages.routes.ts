import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { MainRoutes } from '../../core/constants/main-routes';
import { needsChoice } from '../../core/navigation/needs-choice.guard';
import { ProductService } from '../../core/products/product.service';
import { hasLine } from '../../core/products/purchase-line';
import { resultPage } from '../../shared/result/result-route';
import { PackageCatalogueService } from './package-catalogue.service';
import { PackageFlowService } from './package-flow.service';
import { firstPage, seesOneCategory } from './package-records';

const types = () => import('./package.page').then((m) => m.PackageShellComponent);
const catalogue = () => import('./catalogue.page').then((m) => m.PackageCatalogueComponent);
const payment = () => import('./payment.page').then((m) => m.PackagePaymentComponent);

const product = () => inject(ProductService).selectedProduct.current;
const begin = () => firstPage(product());

/** Keeps out home services and bundles without a mobile line: they have no packages. */
const isForLine = needsChoice(() => {
  const selected = product();
  return !!selected && hasLine(selected);
}, `/${MainRoutes.home}`);
const hasTypes = needsChoice(
  () =>
    seesOneCategory(product()) ||
    !!inject(PackageCatalogueService).packageAvailable.current?.length,
  begin,
);
const hasPicked = needsChoice(() => !!inject(PackageFlowService).picked, begin);
const hasBought = needsChoice(() => !!inject(PackageFlowService).bought, begin);

/** Pages on which packages are bought for a mobile line. "jx/mobile" says that it belongs to a bundle. */
export default [
  { path: '', pathMatch: 'full', canActivate: [isForLine], loadComponent: types },
  { path: 'jx/:type', canActivate: [isForLine], loadComponent: types },
  { path: 'detail', canActivate: [isForLine, hasTypes], loadComponent: catalogue },
  { path: 'detail/jx/:type', canActivate: [isForLine, hasTypes], loadComponent: catalogue },
  { path: 'payment', canActivate: [hasPicked], loadComponent: payment },
  { path: 'payment/jx/:type', canActivate: [hasPicked], loadComponent: payment },
  {
    path: 'confirmacion',
    canActivate: [hasBought],
    loadComponent: () => import('./confirmation.page').then((m) => m.PackageConfirmationComponent),
  },
  resultPage('error/:type', () => import('./package-error').then((m) => m.packageError)),
] satisfies Routes;
