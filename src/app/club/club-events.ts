import { inject } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { ProductService } from '../core/products/product.service';
import { startClock } from './club-clock';
import { clubAttributes } from './club-attributes';

/** Names of a tap: one for each analytics service. */
export interface ClubTap {
  label: string;
  event: string;
  component: string;
}

/** Reports the club's pages, always with the product's name. */
export function clubEvents() {
  const analytics = inject(AnalyticsService);
  const attributes = clubAttributes();
  const { selectedProduct } = inject(ProductService);
  const product = () => ({ dimension5: selectedProduct.current?.productName });
  return {
    tap({ label, event, component }: ClubTap): void {
      void analytics.report({
        gtm: ['zelkoran club', 'click', label, product()],
        firebaseBasic: event,
        action: ['click', attributes(event, component, 'BUTTON')],
      });
    },
    view(label: string, event?: string, component = ''): void {
      void analytics.report({
        gtm: ['pageview', 'view', label, product()],
        ...(event && {
          firebaseBasic: event,
          action: ['pageview', attributes(event, component, 'view')],
        }),
      });
    },
    /** Starts a clock, and returns a function that reports how long the customer has waited for the club. */
    clock(): () => void {
      const tellTime = startClock(analytics, 'spinner zelkoran club', 'tiempo de carga', product());
      return () => {
        const tiempo_carga = tellTime();
        const known = attributes('spinner_zelkoran_club', 'spinner zelkoran club', 'SPINNER');
        void analytics.report({ action: ['tiempo de carga', { ...known, tiempo_carga }] });
      };
    },
    entered(): void {
      const known = attributes('view_beneficios_ZC', 'Beneficios', 'OTHER');
      void analytics.report({ action: ['viewpage', known] });
    },
  };
}
