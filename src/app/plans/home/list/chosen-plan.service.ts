import { inject, Injectable } from '@angular/core';
import { SaleAttributeKeys } from '../../../core/analytics/sale-attributes';
import { ObservabilityService } from '../../../core/analytics/observability.service';
import { MainRoutes } from '../../../core/constants/main-routes';
import { StorePlanChangeRoutes } from '../../../core/constants/routes';
import { RouterService } from '../../../core/navigation/router.service';
import { isBundleProduct, OriginSystems, ProductTypes } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { PlanDictionary } from '../../parts/plan-dictionary';

const { JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV } = ProductTypes;
const WITH_TV: readonly number[] = [JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV];

/** Takes the home plan that a customer wants to its summary; a bundle's lines are asked about first. */
@Injectable({ providedIn: 'root' })
export class ChosenPlanService {
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly storage = inject(StorageService);
  private readonly router = inject(RouterService);
  private readonly observability = inject(ObservabilityService);

  /** `access` is "home" for whoever came from there. */
  async open(offer: CatalogueOffer, access: string | undefined): Promise<void> {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    if (product.originSystem === OriginSystems.QOST)
      this.storage.setData('needsScheduling', String(offer.moreDetails?.needsScheduling));
    this.storage.setData('store_from', access === 'home' ? 'home' : 'tienda');
    // the summary writes into the offer that shows
    const losesTv = WITH_TV.includes(product.productID) && !offer.components.includes('cableTv');
    this.chosenOffers.setSelectedOfferUpselling(offer, losesTv);
    this.observability.addPageAction('purchaseIntent', {
      [SaleAttributeKeys.saleProductName]: offer.productName,
      [SaleAttributeKeys.saleProductType]: PlanDictionary[offer.keyOfferMap ?? '']?.name,
      [SaleAttributeKeys.saleProductPrice]: offer.offerProductPrice,
      [SaleAttributeKeys.saleType]: offer.offerType,
    });
    const { storeHogar, lineChooserJX, store_submenu } = StorePlanChangeRoutes;
    const isBundle = isBundleProduct(product);
    const hasLines = isBundle && (product.phonesList?.length ?? 0) > 1;
    const page = hasLines ? [lineChooserJX] : [storeHogar, 'resume', 'upselling'];
    await this.router.navigate([MainRoutes.store, ...page], undefined, {
      name: 'offer lo quiero',
      origin: isBundle
        ? 'intranet/store/store-upselling'
        : `intranet/store/${store_submenu}/ServiceMigraPlanComponent`,
      type: 'BUTTON',
    });
  }
}
