import { inject } from '@angular/core';
import { CanActivateFn, NavigationExtras, Route, Router } from '@angular/router';
import { isBundleProduct } from '../../core/products/product-types';
import { SelectedProductService } from '../../core/products/selected-product.service';
import type { PartQuestion } from './part.page';

/** Extras for every way into a flow after its question, and back into it. */
export const WITH_PART = { state: { isProductSelected: true } } satisfies NavigationExtras;

/** Asks at each entry which part of a bundle is meant, on the page `chooser`. */
export const partChosen =
  (chooser: string): CanActivateFn =>
  () => {
    const router = inject(Router);
    const { selectedProduct, currentProduct } = inject(SelectedProductService);
    const isChosen = router.currentNavigation()?.extras.state?.['isProductSelected'] === true;
    return (
      !isBundleProduct(selectedProduct) ||
      (isChosen && !!currentProduct) ||
      router.parseUrl(chooser)
    );
  };

/** Route of the page that asks; `load` brings the function that says how, and reports that it shows. */
export const partPage = (load: () => Promise<() => PartQuestion>): Route => ({
  path: 'select-jx-product',
  resolve: { question: load },
  loadComponent: () => import('./part.page').then((m) => m.BundlePartPage),
});
