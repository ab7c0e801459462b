import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct } from '../../core/products/product-records';

/** Events of the campaigns for home services. */
@Injectable({ providedIn: 'root' })
export class HogarService {
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  setFirebaseHogarDimensions(
    event: string,
    product: ContractedProduct,
    customer: CustomerModel | null,
    extras?: Readonly<Record<string, unknown>>,
  ): void {
    this.firebaseAnalytics.logFirebaseEvent(event, {
      documento: customer?.documentNumber ?? product.values?.relatedPartyNationalID,
      tipo_documento: customer?.documentType,
      numero_cliente: product.identifier,
      tipo_cliente: this.firebaseAnalytics.getClientType(product),
      tipo_producto: this.firebaseAnalytics.getProductType(product).trim(),
      ...extras,
    });
  }
}
