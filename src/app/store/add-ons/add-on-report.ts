import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { StepEvent } from './add-on-kinds';

/** Reports the steps of an add-on's purchase, with the product, the offer and its code. */
export function addOnReport() {
  const analytics = inject(AnalyticsService);
  const productService = inject(ProductService);
  return ([event, ...told]: StepEvent, offer: CatalogueOffer | null, code?: string): void => {
    const { productName } = productService.selectedProduct.current ?? {};
    const about = code
      ? { producto: productName, codigo: code }
      : { ...(offer && { producto: offer.productName }) };
    const dimensions = {
      dimension5: productName,
      ...(offer && {
        dimension9: offer.productName,
        dimension10: offer.productPriceWithTax,
      }),
      ...(code && { dimension16: code }),
    };
    void analytics.report({ firebaseBasic: [event, about], gtm: [...told, dimensions] });
  };
}
