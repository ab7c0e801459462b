import { inject, Injectable } from '@angular/core';
import { ProductService } from '../products/product.service';
import { FirebaseAnalyticsService } from './firebase-analytics.service';

/** Firebase events of flows that always act on a product: without one, none is sent. */
@Injectable({ providedIn: 'root' })
export class TagFirebaseAnalyticsService {
  private readonly productService = inject(ProductService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  setFirebaseAnalytics(name: string, dimensions?: Readonly<Record<string, unknown>>): void {
    const product = this.productService.selectedProduct.current;
    if (product)
      this.firebaseAnalytics.setFirebaseNewDimensions(name, product, null, {}, dimensions);
  }
}
