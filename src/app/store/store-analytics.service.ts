import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../core/analytics/firebase-analytics.service';
import { GoogleAnalyticsService } from '../core/analytics/google-analytics.service';
import { GtmDimensions, GtmService } from '../core/analytics/gtm.service';
import { ObservabilityService } from '../core/analytics/observability.service';
import { SaleAttributeKeys } from '../core/analytics/sale-attributes';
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
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly observability = inject(ObservabilityService);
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

  /** Where the product comes from, for `tell`. */
  get origin(): GtmDimensions {
    return { dimension8: getOriginSystem(this.productService.selectedProduct.current) };
  }

  log(event: string, extras?: Readonly<Record<string, unknown>>): void {
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      event,
      this.productService.selectedProduct.current,
      this.customerService.selectedCustomer.current,
      extras,
    );
  }

  /** The kind of product, as the store's events name it. */
  get productType(): string {
    return this.firebaseAnalytics
      .getProductType(this.productService.selectedProduct.current)
      .trim();
  }

  /** Somebody wants to buy something, or has bought it. */
  sale(
    action: 'purchaseIntent' | 'purchase',
    sold: { name?: string; type: string; price?: unknown; sale?: string },
  ): void {
    this.observability.addPageAction(action, {
      [SaleAttributeKeys.saleProductName]: sold.name,
      [SaleAttributeKeys.saleProductType]: sold.type,
      [SaleAttributeKeys.saleProductPrice]: sold.price,
      ...(sold.sale !== undefined && { [SaleAttributeKeys.saleType]: sold.sale }),
    });
  }
}
