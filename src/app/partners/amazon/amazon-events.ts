import { inject } from '@angular/core';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { ProductService } from '../../core/products/product.service';

/** What the campaign's pages report. The ends of a subscription call the customer type by its plain name. */
export function amazonEvents({ isPlain = false } = {}) {
  const gtmService = inject(GtmService);
  const { selectedProduct } = inject(ProductService);
  return (action: 'view' | 'click', label: string, more?: GtmDimensions): Promise<void> =>
    gtmService.pushGTM('Amazon Prime', action, label, {
      ...gtmService.customerDimensions(),
      dimension2: gtmService.getTypeCustomer(selectedProduct.current, !isPlain),
      ...more,
    });
}
