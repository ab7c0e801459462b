import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { ProductService } from '../../core/products/product.service';

/**
 * Reports the events of the campaign's pages. With `isPlain`, as at the end of a subscription, the customer
 * type has its plain name.
 */
export function amazonEvents({ isPlain = false } = {}) {
  const analytics = inject(AnalyticsService);
  const { selectedProduct } = inject(ProductService);
  return (action: 'view' | 'click', label: string, more?: GtmDimensions): Promise<void> => {
    const dimension2 = customerType(selectedProduct.current, !isPlain);
    return analytics.report({ gtm: ['Amazon Prime', action, label, { dimension2, ...more }] });
  };
}
