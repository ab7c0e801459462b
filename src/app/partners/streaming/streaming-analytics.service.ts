import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { StreamingOffer } from './streaming-offer';

export type StreamingEvent = readonly [category: string, action: string, label: string];

/** Reports the events of the streaming pages, with the line and the offer. */
@Injectable({ providedIn: 'root' })
export class StreamingAnalytics {
  private readonly analytics = inject(AnalyticsService);

  /** Kind of line, as the events name it. */
  get productType(): string {
    return this.analytics.productType().trim();
  }

  /** Reports an event to the tag manager. */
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

  /** Reports an event to Firebase and to the tag manager. `email` is the address of the offer's account. */
  report(
    event: string | undefined,
    gtm: StreamingEvent,
    offer?: StreamingOffer | null,
    email?: string,
  ): void {
    if (event) this.log(event, offer, email === undefined ? {} : { email });
    this.tell(gtm, offer, email === undefined ? {} : { dimension7: email });
  }

  /** Reports the screens on which the flow ends early: there the offer has other dimension numbers. */
  tellEnd(
    event: string,
    gtm: StreamingEvent,
    { productName, productPriceWithTax }: StreamingOffer,
  ): void {
    this.log(event, null, { producto: productName, precio: productPriceWithTax });
    this.tell(gtm, null, { dimension10: productName, dimension11: productPriceWithTax });
  }

  /** Starts a clock, and returns a function that reports how long it has run. */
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
