import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { clubEvents } from '../club-events';

/** Reports the roulette, always with the product's name. */
export function rouletteEvents() {
  const analytics = inject(AnalyticsService);
  const { selectedProduct } = inject(ProductService);
  const club = clubEvents();
  const product = () => ({ dimension5: selectedProduct.current?.productName });
  const report = (category: string, action: string, label: string, firebaseBasic?: string) =>
    void analytics.report({ gtm: [category, action, label, product()], firebaseBasic });
  return {
    log: (event: string) => void analytics.report({ firebaseBasic: event }),
    clock: () => club.clock(),
    view: (label: string, event?: string) => report('pageview', 'view', label, event),
    tap: (category: string, label: string, event?: string) =>
      report(category, 'click', label, event),
  };
}
