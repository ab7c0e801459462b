import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { vreltaFlagText } from './offer-texts';

/** Tells analytics which back end has kept a home from its offers. */
@Injectable({ providedIn: 'root' })
export class FallenServicesService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly storage = inject(StorageService);

  /** Without an address nothing was asked. */
  report(url: string): void {
    const product = this.productService.selectedProduct.current;
    const flow = { tecnologia_origen: true, zona_vrelta: vreltaFlagText(this.storage) };
    void this.gtmService.pushGTM('error migras hogar', 'view', url, {
      ...this.gtmService.customerDimensions(),
      dimension5: product?.productName,
    });
    const log = (event: string) => this.firebaseAnalytics.setFirebaseDynamicDimensions(event, flow);
    if (url) log(`view_error_migra_hogar_${url.split('/').at(-1)}`);
    log('view_error_generico1_migra_hogar_COM');
  }
}
