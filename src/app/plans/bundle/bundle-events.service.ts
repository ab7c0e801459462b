import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';

/** Reports the plan change of a bundle, between its list and its summary. */
@Injectable({ providedIn: 'root' })
export class BundleEvents {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);

  view(label: string): void {
    void this.analytics.report({ gtm: ['pageview', 'view', label, this.dimensions()] });
  }

  click(label: string): Promise<void> {
    return this.analytics.report({ gtm: ['Migracion', 'click', label, this.dimensions()] });
  }

  private dimensions() {
    const { productName = '', productPrice = '' } = this.chosenOffers.currentOffer.current ?? {};
    const offer = this.chosenOffers.selectedOfferUpselling.current;
    return {
      dimension5: `${String(productName)} ${String(productPrice)}`.trim(),
      dimension8: getOriginSystem(this.productService.selectedProduct.current),
      // a campaign's offer has its name and price in other fields
      dimension9: offer?.offerProductName ?? offer?.productName,
      dimension10: offer?.offerProductJxPrice ?? offer?.productPriceWithTax,
    };
  }
}
