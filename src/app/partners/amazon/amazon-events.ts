import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { ProductService } from '../../core/products/product.service';

/**
 * Reports the events of the campaign's pages. With `isPlain`, as when a subscription ends, the customer type is
 * "postpago", not "home movil postpago".
 */
export function amazonEvents({ isPlain = false } = {}) {
  const analytics = inject(AnalyticsService);
  const { selectedProduct } = inject(ProductService);
  return (action: 'view' | 'click', label: string, more?: GtmDimensions): Promise<void> => {
    const dimension2 = customerType(selectedProduct.current, !isPlain);
    return analytics.report({ gtm: ['Amazon Prime', action, label, { dimension2, ...more }] });
  };
}
