import { inject } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { StoreAnalytics } from '../store-analytics.service';
import { StepEvent } from './add-on-kinds';

/** What the steps of an add-on's purchase tell: of the product, of the offer, and of its code. */
export function addOnReport() {
  const analytics = inject(StoreAnalytics);
  const productService = inject(ProductService);
  return ([event, ...told]: StepEvent, offer: CatalogueOffer | null, code?: string): void => {
    const { productName } = productService.selectedProduct.current ?? {};
    analytics.log(
      event,
      code ? { producto: productName, codigo: code } : { producto: offer?.productName },
    );
    void analytics.tell(told, {
      dimension5: productName,
      dimension9: offer?.productName,
      dimension10: offer?.productPriceWithTax,
      ...(code && { dimension16: code }),
    });
  };
}
