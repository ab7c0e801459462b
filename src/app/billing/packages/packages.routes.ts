import { Routes } from '@angular/router';

const types = () => import('./package.page').then((m) => m.PackageShellComponent);
const catalogue = () => import('./catalogue.page').then((m) => m.PackageCatalogueComponent);
const payment = () => import('./payment.page').then((m) => m.PackagePaymentComponent);

/** Buying a package for a mobile line. "jx/mobile" says that the line belongs to a bundle. */
export default [
  { path: '', pathMatch: 'full', loadComponent: types },
  { path: 'jx/:type', loadComponent: types },
  { path: 'detail', loadComponent: catalogue },
  { path: 'detail/jx/:type', loadComponent: catalogue },
  { path: 'payment', loadComponent: payment },
  { path: 'payment/jx/:type', loadComponent: payment },
  {
    path: 'confirmacion',
    loadComponent: () => import('./confirmation.page').then((m) => m.PackageConfirmationComponent),
  },
  {
    path: 'error/:type',
    loadComponent: () => import('./package-error.page').then((m) => m.PackageErrorComponent),
  },
] satisfies Routes;
