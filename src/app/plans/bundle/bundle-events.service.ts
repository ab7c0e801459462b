import { inject, Injectable } from '@angular/core';
import { GtmService } from '../../core/analytics/gtm.service';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';

/** Events of the plan change of a bundle, between its list and its summary. */
@Injectable({ providedIn: 'root' })
export class BundleEvents {
  private readonly gtmService = inject(GtmService);
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);

  view(label: string): void {
    void this.gtmService.pushGTM('pageview', 'view', label, this.dimensions());
  }

  click(label: string): Promise<void> {
    return this.gtmService.pushGTM('Migracion', 'click', label, this.dimensions());
  }

  private dimensions() {
    const { productName = '', productPrice = '' } = this.chosenOffers.currentOffer.current ?? {};
    const offer = this.chosenOffers.selectedOfferUpselling.current;
    return {
      ...this.gtmService.customerDimensions(),
      dimension5: `${String(productName)} ${String(productPrice)}`.trim(),
      dimension8: getOriginSystem(this.productService.selectedProduct.current),
      dimension9: offer?.offerProductName,
      dimension10: offer?.offerProductJxPrice,
    };
  }
}
