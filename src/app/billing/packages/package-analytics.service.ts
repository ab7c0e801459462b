import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { PackageCatalogItem } from './package-records';

/** What the pages of a package purchase tell of the customer's line, and of the package. */
@Injectable({ providedIn: 'root' })
export class PackageAnalytics {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  tell(
    [category, action, label]: readonly [category: string, action: string, label: string],
    item?: Pick<PackageCatalogItem, 'name' | 'amount'> | null,
    more?: GtmDimensions,
  ): Promise<void> {
    return this.gtmService.pushGTM(category, action, label, {
      ...this.gtmService.customerDimensions(),
      ...(item && { dimension9: item.name, dimension10: item.amount }),
      ...more,
    });
  }

  /** The event names the kind of product by itself. */
  log(event: string, item?: Pick<PackageCatalogItem, 'name'> | null, more?: GtmDimensions): void {
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      event,
      this.productService.selectedProduct.current,
      this.customerService.selectedCustomer.current,
      { ...(item && { nombre_producto: item.name }), ...more },
    );
  }
}
