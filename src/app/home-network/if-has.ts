import { inject, Injector, runInInjectionContext } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { ContractedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import type { RestartableDevice } from './restart/restarts.service';
import { scopeOf } from './service-scope';

/**
 * Leads home when the selected product has no such device: a link may ask for one with any product. The customer is told
 * so, and can pick another product that has one.
 */
export const ifHas = (device: RestartableDevice) => {
  const has = (product: ContractedProduct) => {
    const scope = scopeOf(product);
    return !!scope && scope !== (device === 'modem' ? 'ONLY_TV' : 'ONLY_RED');
  };
  return needsChoice(() => {
    const product = inject(ProductService).selectedProduct.current;
    const isThere = !!product && has(product);
    if (product && !isThere) void offerOther(has);
    return isThere;
  }, `/${MainRoutes.home}`);
};

async function offerOther(fits: (product: ContractedProduct) => boolean): Promise<void> {
  const injector = inject(Injector);
  const link = String(inject(Router).currentNavigation()!.extractedUrl);
  const { askForOther } = await import('../shared/deep-link/other-product');
  await runInInjectionContext(injector, () => askForOther(link, fits));
}
