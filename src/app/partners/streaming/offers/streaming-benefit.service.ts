import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { isHandled } from '../../../core/api/handled-error';
import { SelectedProduct } from '../../../core/products/product-records';
import { getTypeOfProduct } from '../streaming-line';
import { isFreeSession, StreamingOffer } from '../streaming-offer';
import { StreamingFailure, StreamingOffersService } from './streaming-offers.service';

/** Finds the free session that comes with the plan of a home with television. */
@Injectable({ providedIn: 'root' })
export class StreamingBenefitService {
  private readonly offers = inject(StreamingOffersService);
  private readonly analytics = inject(AnalyticsService);

  /** True when the operator sells the service to this line. For other lines there is no need to look for offers. */
  isSoldTo(product: SelectedProduct): boolean {
    const isSold = product.widgets?.some(({ name }) => name === 'ServiceStreamingComponent');
    return !!isSold && getTypeOfProduct(product) === 'TV';
  }

  /** Offer of the free session; null without one, and when it cannot be found out. */
  find(): Observable<StreamingOffer | null> {
    return this.offers.recentSales().pipe(
      switchMap(() => this.offers.search('streamingBenefit')),
      map((offers) => offers.findLast((offer) => isFreeSession(offer)) ?? null),
      catchError((error: unknown) => {
        if (isHandled(error)) throw error;
        if (error instanceof StreamingFailure && error.step === 'sales')
          void this.analytics.report({ firebaseBasic: 'error_benefits_view' });
        return of(null);
      }),
    );
  }
}
