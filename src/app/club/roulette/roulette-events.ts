import { inject } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { ClubAnalytics } from '../club-analytics.service';

/** What the roulette reports: the tag manager's event first, then the other. */
export function rouletteEvents() {
  const analytics = inject(ClubAnalytics);
  const { selectedProduct } = inject(ProductService);
  const report = (category: string, action: string, label: string, event?: string) => {
    const dimension5 = selectedProduct.current?.productName;
    void analytics.tell(category, action, label, { dimension5 });
    if (event) analytics.log(event);
  };
  return {
    log: (event: string) => analytics.log(event),
    /** Starts a clock, see `ClubAnalytics`. */
    clock: () =>
      analytics.clock('spinner zelkoran club', 'tiempo de carga', {
        dimension5: selectedProduct.current?.productName,
      }),
    view: (label: string, event?: string) => report('pageview', 'view', label, event),
    tap: (category: string, label: string, event?: string) =>
      report(category, 'click', label, event),
  };
}
