import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { getFirebaseCampaignDimensions } from './campaign-dimensions';
import { CampaignFilter } from './campaigns';
import { HogarService } from './hogar.service';
import { getMigrationDimensions } from './migration-dimensions';

interface StepEvent {
  /** Name in Firebase. */
  name: string;
  /** Event for the tag manager; campaigns have none there. */
  tag?: readonly [category: string, action: string, label: string];
  /** True when a campaign's event also says what the home gains and loses. */
  hasComparison?: boolean;
  extras?: Readonly<Record<string, unknown>>;
  dimensions?: Readonly<Record<string, unknown>>;
}

/** Reports the offer from the summary and the confirmation of a home plan. */
@Injectable({ providedIn: 'root' })
export class PlanStepEvents {
  private readonly hogarService = inject(HogarService);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);

  report(filter: CampaignFilter, offer: SelectedOffer, event: StepEvent): void {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    if (filter !== 'upselling')
      return this.hogarService.tell(event.name, product, {
        bono: offer.hasBono ? 'si' : 'no',
        producto: offer.productName,
        ...(event.hasComparison && getFirebaseCampaignDimensions(product, offer)),
        ...event.extras,
      });
    const { firebasePayload, dimensionesView } = this.hogarService.getSummaryTag(offer);
    const change = getMigrationDimensions(product, offer, false, true);
    const dimensions = {
      ...dimensionesView,
      ...getMigrationDimensions(product, offer),
      ...event.dimensions,
    };
    void this.analytics.report({
      firebaseFlow: [event.name, firebasePayload, { ...change, ...event.extras }],
      gtm: event.tag && [...event.tag, dimensions],
    });
  }
}
