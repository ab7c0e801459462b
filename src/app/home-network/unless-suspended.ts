import { inject, Injector } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ProductService } from '../core/products/product.service';

/**
 * Keeps a suspended home out of a page: it gets a notice instead. The menu does the same, but a link does not pass the
 * menu. `label` names the page for the notice.
 */
export const unlessSuspended =
  (label: string): CanActivateFn =>
  async () => {
    const injector = inject(Injector);
    if (!inject(ProductService).selectedProduct.current?.isSuspend) return true;
    const { RouterService } = await import('../core/navigation/router.service');
    await injector.get(RouterService).goToModalSuspension(label);
    return false;
  };
