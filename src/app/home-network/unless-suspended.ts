import { inject, Injector } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ProductService } from '../core/products/product.service';

/**
 * Closes a page to a suspended home. The menu does the same, but a link leads past it. `label` names what the customer
 * wants.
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
