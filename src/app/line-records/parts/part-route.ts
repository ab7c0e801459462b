import { inject } from '@angular/core';
import { CanActivateFn, NavigationExtras, Route, Router } from '@angular/router';
import { isBundleProduct } from '../../core/products/product-types';
import { SelectedProductService } from '../../core/products/selected-product.service';
import type { PartQuestion } from './part.page';

/** Extras to open a flow after the part was chosen. Without them the flow asks for the part again. */
export const WITH_PART = { state: { isProductSelected: true } } satisfies NavigationExtras;

/** Guard of a flow: at each entry with a bundle it opens the page `chooser`, which asks for the part. */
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

/** Route of the page that asks for the part. `load` gives the function that returns its texts and reports the page. */
export const partPage = (load: () => Promise<() => PartQuestion>): Route => ({
  path: 'select-jx-product',
  resolve: { question: load },
  loadComponent: () => import('./part.page').then((m) => m.BundlePartPage),
});
