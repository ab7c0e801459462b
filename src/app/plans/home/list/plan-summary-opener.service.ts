import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { saleAttributes } from '../../../core/analytics/sale-attributes';
import { MainRoutes } from '../../../core/constants/main-routes';
import { RouterService } from '../../../core/navigation/router.service';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { PlanDictionary } from '../../parts/plan-dictionary';
import { pageAfterChoice } from '../page-after-choice';

/** Opens the summary of the chosen home plan. For a bundle with several lines the choice of a line comes first. */
@Injectable({ providedIn: 'root' })
export class PlanSummaryOpener {
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly router = inject(RouterService);
  private readonly analytics = inject(AnalyticsService);

  async open(offer: CatalogueOffer): Promise<void> {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    // the same object, not a copy: the summary writes into it
    this.chosenOffers.setSelectedOfferUpselling(offer);
    const sold = {
      name: offer.productName,
      type: PlanDictionary[offer.keyOfferMap ?? '']?.name,
      price: offer.offerProductPrice,
      sale: offer.offerType,
    };
    void this.analytics.report({ action: ['purchaseIntent', saleAttributes(sold)] });
    const [page] = pageAfterChoice(product, 'upselling');
    await this.router.navigate([MainRoutes.store, ...page], undefined, {
      name: 'offer lo quiero',
      origin: isBundleProduct(product)
        ? 'intranet/store/store-upselling'
        : 'intranet/store/store-submenu/ServiceMigraPlanComponent',
      type: 'BUTTON',
    });
  }
}
