import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { PackageCatalogItem } from './package-records';

/** What the pages of a package purchase tell of the customer's line, and of the package. */
@Injectable({ providedIn: 'root' })
export class PackageAnalytics {
  private readonly analytics = inject(AnalyticsService);

  tell(
    [category, action, label]: readonly [category: string, action: string, label: string],
    item?: Pick<PackageCatalogItem, 'name' | 'amount'> | null,
    more?: GtmDimensions,
  ): Promise<void> {
    const about = item && { dimension9: item.name, dimension10: item.amount };
    return this.analytics.report({ gtm: [category, action, label, { ...about, ...more }] });
  }

  /** The event names the kind of product by itself. */
  log(event: string, item?: Pick<PackageCatalogItem, 'name'> | null, more?: GtmDimensions): void {
    const about = item && { nombre_producto: item.name };
    void this.analytics.report({ firebaseBasic: [event, { ...about, ...more }] });
  }
}
