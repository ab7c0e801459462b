import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { StreamingOffer } from './streaming-offer';

export type StreamingEvent = readonly [category: string, action: string, label: string];

/** What the pages of the streaming service tell of the line, and of the offer for it. */
@Injectable({ providedIn: 'root' })
export class StreamingAnalytics {
  private readonly analytics = inject(AnalyticsService);

  /** The kind of line, as the events name it. */
  get productType(): string {
    return this.analytics.productType().trim();
  }

  /** The tag manager's events. */
  tell(event: StreamingEvent, offer?: StreamingOffer | null, more?: GtmDimensions): void {
    const { productName, productPriceWithTax, salesId = '' } = offer ?? {};
    const dimensions = {
      dimension5: this.productType,
      ...(offer && {
        dimension9: productName,
        dimension10: productPriceWithTax,
        dimension15: salesId,
      }),
      ...more,
    };
    void this.analytics.report({ gtm: [...event, dimensions] });
  }

  log(
    event: string,
    offer?: StreamingOffer | null,
    more?: Readonly<Record<string, unknown>>,
  ): void {
    const { productName, productPriceWithTax, salesId = '' } = offer ?? {};
    const about = {
      ...(offer && {
        producto: productName,
        precio: productPriceWithTax,
        codigo_pedido: salesId,
      }),
      ...more,
    };
    void this.analytics.report({ firebaseBasic: [event, about] });
  }

  /** For both; `email`: of the account that the offer gets. */
  report(
    event: string | undefined,
    told: StreamingEvent,
    offer?: StreamingOffer | null,
    email?: string,
  ): void {
    if (event) this.log(event, offer, email === undefined ? {} : { email });
    this.tell(told, offer, email === undefined ? {} : { dimension7: email });
  }

  /** For the screens on which the flow ends early: they number the offer otherwise. */
  tellEnd(
    event: string,
    told: StreamingEvent,
    { productName, productPriceWithTax }: StreamingOffer,
  ): void {
    this.log(event, null, { producto: productName, precio: productPriceWithTax });
    this.tell(told, null, { dimension10: productName, dimension11: productPriceWithTax });
  }

  /** Starts a clock; what it gives back tells how long it has run. */
  clock(
    event: string,
    section: string,
    offer?: StreamingOffer,
    dimensions?: () => GtmDimensions,
  ): (more?: object) => void {
    const start = performance.now();
    return (more) => {
      const tiempo_carga = Math.round(performance.now() - start);
      this.log(event, offer, { ...more, tiempo_carga });
      this.tell(['tiempo de carga', section, String(tiempo_carga)], offer, dimensions?.());
    };
  }
}
