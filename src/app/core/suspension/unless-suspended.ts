import { inject, Injector } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ProductService } from '../products/product.service';

/**
 * Keeps a suspended product out of a page: the customer gets a notice instead. Menus and cards do the same, but a link
 * does not pass them. `label` names the page for the notice.
 */
export const unlessSuspended =
  (label: string): CanActivateFn =>
  async () => {
    const injector = inject(Injector);
    if (!inject(ProductService).selectedProduct.current?.isSuspend) return true;
    const { RouterService } = await import('../navigation/router.service');
    await injector.get(RouterService).goToModalSuspension(label);
    return false;
  };
