import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { CustomerModel } from '../../core/customer/customer.service';
import { GlobalUtils } from '../../core/modal/global-utils';
import { SelectedProduct } from '../../core/products/product-records';
import { getOriginSystem } from '../../core/products/product-types';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { getMigrationDimensions } from './migration-dimensions';

/** A change of the home plan to a smaller one, for analytics. */
export interface SmallerHomePlan {
  customer: CustomerModel;
  product: SelectedProduct;
  offer: CatalogueOffer;
  firebasePayload?: Readonly<Record<string, unknown>>;
}

/** Asks whether the customer really wants a smaller plan at home. */
@Injectable({ providedIn: 'root' })
export class SmallerHomePlanService {
  private readonly globalUtils = inject(GlobalUtils);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  async confirm(message: string, change: SmallerHomePlan): Promise<boolean> {
    await this.report(change);
    return this.globalUtils.confirmationAlert(message, { third: 'Estoy seguro' });
  }

  private async report(change: SmallerHomePlan): Promise<void> {
    const { customer, product, offer, firebasePayload } = change;
    this.firebaseAnalytics.setFirebaseDynamicDimensions(
      'view_popup2_migra_hogar_downsell_COM',
      firebasePayload,
      getMigrationDimensions(product, offer, false, true),
    );
    await this.gtmService.pushGTM('pageview', 'view', 'popup2 downsell migra hogar', {
      dimension1: customer.documentNumber,
      dimension2: this.gtmService.getTypeCustomer(product),
      dimension3: product.identifier,
      dimension8: getOriginSystem(product),
      dimension9: offer.offerProductName,
      ...getMigrationDimensions(product, offer),
    });
  }
}
