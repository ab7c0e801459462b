import { inject } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';

/** What the pages of a partner's video report of the selected line. */
export function benefitEvents() {
  const gtmService = inject(GtmService);
  const firebaseAnalytics = inject(FirebaseAnalyticsService);
  const { selectedProduct } = inject(ProductService);
  const { selectedCustomer } = inject(CustomerService);
  return {
    /** The category is the offer's title, nearly always. */
    tell: (category: string, action: string, label: string, more?: GtmDimensions) =>
      void gtmService.pushGTM(category, action, label, {
        ...gtmService.customerDimensions(),
        ...more,
      }),
    log: (event: string, more?: Record<string, unknown>) =>
      firebaseAnalytics.setFirebaseBasicDimensions(
        event,
        selectedProduct.current,
        selectedCustomer.current,
        more,
      ),
  };
}

/** The hour as the dashboards know it: "9:5:7". */
export function plainTime(date = new Date()): string {
  return [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
}
