import { inject } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { StoreAnalytics } from '../store-analytics.service';

/** What the steps of a call plan's purchase tell: of the product, and of the plan. */
export function callPlanReport() {
  const analytics = inject(StoreAnalytics);
  const productService = inject(ProductService);
  return (
    plan: CatalogueOffer | null,
    event: string,
    told: readonly [category: string, action: string, label: string],
    code?: string,
  ): void => {
    const { productName } = productService.selectedProduct.current ?? {};
    analytics.log(
      event,
      code ? { producto: productName, codigo: code } : { producto: plan?.productName },
    );
    void analytics.tell(told, {
      dimension5: productName,
      dimension9: plan?.productName,
      dimension10: plan?.productPriceWithTax,
      ...(code && { dimension16: code }),
    });
  };
}
