import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GtmDimensions } from '../core/analytics/gtm.service';
import { getOriginSystem } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';

/** Reports what customers do on the pages of their requests. */
@Injectable({ providedIn: 'root' })
export class RequestAnalyticsService {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);

  /** Reports to the tag manager, with the customer and the product. */
  push(category: string, action: string, label: string, dimensions?: GtmDimensions): void {
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }

  /** Reports to the tag manager, also with the product's back office. */
  pushWithOrigin(
    category: string,
    action: string,
    label: string,
    dimensions?: GtmDimensions,
  ): void {
    const dimension8 = getOriginSystem(this.productService.selectedProduct.current);
    this.push(category, action, label, { ...dimensions, dimension8 });
  }

  log(
    event: string,
    flow?: Readonly<Record<string, unknown>>,
    more?: Readonly<Record<string, unknown>>,
  ): void {
    void this.analytics.report({ firebaseFlow: [event, flow, more] });
  }
}
