import { inject } from '@angular/core';
import { MainRoutes } from '../core/constants/main-routes';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { ProductService } from '../core/products/product.service';
import type { RestartableDevice } from './restart/restarts.service';
import { scopeOf } from './service-scope';

/** Leads home when the selected product has no such device: a link may ask for one with any product. */
export const ifHas = (device: RestartableDevice) =>
  needsChoice(() => {
    const product = inject(ProductService).selectedProduct.current;
    const scope = product && scopeOf(product);
    return !!scope && scope !== (device === 'modem' ? 'ONLY_TV' : 'ONLY_RED');
  }, `/${MainRoutes.home}`);
