import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../core/analytics/gtm.service';
import { tellLoadTime } from '../core/analytics/load-time';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';

/** What the pages of the club and of its bonuses report, about the selected product. */
@Injectable({ providedIn: 'root' })
export class ClubAnalytics {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  tell(category: string, action: string, label: string, more?: GtmDimensions): Promise<void> {
    const dimensions = { ...this.gtmService.customerDimensions(), ...more };
    return this.gtmService.pushGTM(category, action, label, dimensions);
  }

  log(event: string, extras?: Readonly<Record<string, unknown>>): void {
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      event,
      this.productService.selectedProduct.current,
      this.customerService.selectedCustomer.current,
      extras,
    );
  }

  /** Starts a clock. What it gives back tells how long `section` took, and the time itself. */
  clock(section: string, event: string, more?: GtmDimensions): () => string {
    const start = performance.now();
    return () => {
      const tiempo_carga = String(Math.round(performance.now() - start));
      this.log(event, { tiempo_carga });
      const dimensions = { ...this.gtmService.customerDimensions(), ...more };
      void tellLoadTime(this.gtmService, section, tiempo_carga, dimensions);
      return tiempo_carga;
    };
  }
}
