import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { PackageCatalogItem } from './package-records';

/** Reports what happens in a package purchase, with the customer's line and the package. */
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

  /** Reports an event to Firebase; `AnalyticsService` adds the kind of product. */
  log(event: string, item?: Pick<PackageCatalogItem, 'name'> | null, more?: GtmDimensions): void {
    const about = item && { nombre_producto: item.name };
    void this.analytics.report({ firebaseBasic: [event, { ...about, ...more }] });
  }
}
