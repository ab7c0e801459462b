import { inject } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { ClubAnalytics } from '../club-analytics.service';
import { ClubObservabilityService } from '../club-observability.service';

/** A tap, as each of the services wants to hear of it. */
export interface ClubTap {
  label: string;
  event: string;
  component: string;
}

/** What the club's pages report: everything about the product's name, too. */
export function clubEvents() {
  const analytics = inject(ClubAnalytics);
  const observability = inject(ClubObservabilityService);
  const { selectedProduct } = inject(ProductService);
  const product = () => ({ dimension5: selectedProduct.current?.productName });
  return {
    tap({ label, event, component }: ClubTap): void {
      void analytics.tell('zelkoran club', 'click', label, product());
      analytics.log(event);
      observability.addPageAction('click', event, component, 'BUTTON');
    },
    view(label: string, event?: string, component = ''): void {
      void analytics.tell('pageview', 'view', label, product());
      if (!event) return;
      analytics.log(event);
      observability.addPageAction('pageview', event, component, 'view');
    },
    /** Starts a clock; what it gives back tells how long the club has kept the customer waiting. */
    clock(): () => void {
      const took = analytics.clock('spinner zelkoran club', 'tiempo de carga', product());
      return () => {
        const extras = { tiempo_carga: took() };
        const label = 'spinner_zelkoran_club';
        const component = 'spinner zelkoran club';
        observability.addPageAction('tiempo de carga', label, component, 'SPINNER', extras);
      };
    },
    entered: () =>
      observability.addPageAction('viewpage', 'view_beneficios_ZC', 'Beneficios', 'OTHER'),
  };
}
