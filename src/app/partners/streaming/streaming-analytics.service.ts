import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { StreamingOffer } from './streaming-offer';

type Event = readonly [category: string, action: string, label: string];

/** What the pages of the streaming service tell of the line, and of the offer for it. */
@Injectable({ providedIn: 'root' })
export class StreamingAnalytics {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;

  /** The kind of line, as the events name it. */
  get productType(): string {
    return this.firebaseAnalytics.getProductType(this.selectedProduct.current).trim();
  }

  /** The tag manager's events. */
  tell(event: Event, offer?: StreamingOffer | null, more?: GtmDimensions): void {
    const { productName, productPriceWithTax, salesId = '' } = offer ?? {};
    void this.gtmService.pushGTM(...event, {
      ...this.gtmService.customerDimensions(),
      dimension5: this.productType,
      ...(offer && {
        dimension9: productName,
        dimension10: productPriceWithTax,
        dimension15: salesId,
      }),
      ...more,
    });
  }

  log(
    event: string,
    offer?: StreamingOffer | null,
    more?: Readonly<Record<string, unknown>>,
  ): void {
    const { productName, productPriceWithTax, salesId = '' } = offer ?? {};
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      event,
      this.selectedProduct.current,
      this.selectedCustomer.current,
      {
        ...(offer && {
          producto: productName,
          precio: productPriceWithTax,
          codigo_pedido: salesId,
        }),
        ...more,
      },
    );
  }

  /** For the screens on which the flow ends early: they number the offer otherwise. */
  tellEnd(event: string, told: Event, { productName, productPriceWithTax }: StreamingOffer): void {
    this.log(event, null, { producto: productName, precio: productPriceWithTax });
    this.tell(told, null, { dimension10: productName, dimension11: productPriceWithTax });
  }

  /** Starts a clock; what it gives back tells how long it has run, once. */
  clock(event: string, section: string, offer?: StreamingOffer): (more?: object) => void {
    const start = performance.now();
    let isTold = false;
    return (more) => {
      if (isTold) return;
      isTold = true;
      const tiempo_carga = Math.round(performance.now() - start);
      this.log(event, offer, { ...more, tiempo_carga });
      this.tell(['tiempo de carga', section, String(tiempo_carga)], offer);
    };
  }
}
