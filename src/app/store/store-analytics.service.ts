import { inject, Injectable } from '@angular/core';
import { GoogleAnalyticsService } from '../core/analytics/google-analytics.service';
import { GtmDimensions, GtmService } from '../core/analytics/gtm.service';
import { CustomerService } from '../core/customer/customer.service';
import { getOriginSystem } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';

type Event = readonly [category: string, action: string, label: string];
/** By their numbers; they come over the usual ones. */
type Dimensions = Readonly<Record<number, unknown>>;

/** What the store tells of the selected product, and of an offer for it. */
@Injectable({ providedIn: 'root' })
export class StoreAnalytics {
  private readonly gtmService = inject(GtmService);
  private readonly googleAnalytics = inject(GoogleAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  /** Dimensions 1 to 3 and the origin system. */
  track(event: Event, more: Dimensions = {}): void {
    const product = this.productService.selectedProduct.current;
    const all: Dimensions = {
      1: this.customerService.selectedCustomer.current?.documentNumber,
      2: this.googleAnalytics.getCustomerType(product?.productID),
      3: product?.identifier,
      8: getOriginSystem(product),
      ...more,
    };
    this.googleAnalytics.trackEvent(
      event,
      Object.entries(all).map(([number, value]) => [Number(number), value]),
    );
  }

  /** The tag manager's events, with dimensions 1 to 3. */
  tell(event: Event, more?: GtmDimensions): Promise<void> {
    return this.gtmService.pushGTM(...event, { ...this.gtmService.customerDimensions(), ...more });
  }
}
