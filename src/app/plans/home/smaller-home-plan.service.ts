import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalUtils } from '../../core/modal/global-utils';
import { SelectedProduct } from '../../core/products/product-records';
import { getOriginSystem } from '../../core/products/product-types';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { getMigrationDimensions } from './migration-dimensions';

/** Facts on a change to a smaller home plan, for analytics. */
export interface SmallerHomePlan {
  product: SelectedProduct;
  offer: CatalogueOffer;
  firebasePayload?: Readonly<Record<string, unknown>>;
}

/** Asks whether the customer really wants a smaller plan at home. */
@Injectable({ providedIn: 'root' })
export class SmallerHomePlanService {
  private readonly globalUtils = inject(GlobalUtils);
  private readonly analytics = inject(AnalyticsService);

  async confirm(message: string, change: SmallerHomePlan): Promise<boolean> {
    await this.report(change);
    return this.globalUtils.confirmationAlert(message, { third: 'Estoy seguro' });
  }

  private report({ product, offer, firebasePayload }: SmallerHomePlan): Promise<void> {
    const change = getMigrationDimensions(product, offer, false, true);
    const dimensions = {
      dimension8: getOriginSystem(product),
      dimension9: offer.offerProductName,
      ...getMigrationDimensions(product, offer),
    };
    return this.analytics.report({
      product,
      firebaseFlow: ['view_popup2_migra_hogar_downsell_COM', firebasePayload, change],
      gtm: ['pageview', 'view', 'popup2 downsell migra hogar', dimensions],
    });
  }
}
