import { inject, Injectable } from '@angular/core';
import { CustomerModel } from '../customer/customer.service';
import { ContractedProduct } from '../products/product-records';
import { FirebaseAnalyticsService } from './firebase-analytics.service';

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
