import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { vreltaFlagText } from './offer-texts';

/** Reports which back end has failed while a home's offers loaded. */
@Injectable({ providedIn: 'root' })
export class FallenServicesService {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly storage = inject(StorageService);

  /** `url` is the request that has failed; empty when none was sent. The plans of a bundle have their own event. */
  report(url: string, isOfBundle = false): void {
    const dimension5 = this.productService.selectedProduct.current?.productName;
    const flow = { tecnologia_origen: true, zona_vrelta: vreltaFlagText(this.storage) };
    const name = `view_error_migra_hogar_${isOfBundle ? 'COM_' : ''}${url.split('/').at(-1)}`;
    void this.analytics.report({
      gtm: ['error migras hogar', 'view', url, { dimension5 }],
      firebaseFlow: url || isOfBundle ? [name, flow] : undefined,
    });
    if (!isOfBundle)
      void this.analytics.report({ firebaseFlow: ['view_error_generico1_migra_hogar_COM', flow] });
  }
}
