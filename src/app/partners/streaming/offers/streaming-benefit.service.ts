import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { SelectedProduct } from '../../../core/products/product-records';
import { getTypeOfProduct } from '../streaming-line';
import { isFreeSession, StreamingOffer } from '../streaming-offer';
import { StreamingFailure, StreamingOffersService } from './streaming-offers.service';

/** Finds the free session that comes with the plan of a home with television. */
@Injectable({ providedIn: 'root' })
export class StreamingBenefitService {
  private readonly offers = inject(StreamingOffersService);

  /** True when the operator sells the service to this line. For other lines there is no need to look for offers. */
  isSoldTo(product: SelectedProduct): boolean {
    const isSold = product.widgets?.some(({ name }) => name === 'ServiceStreamingComponent');
    return !!isSold && getTypeOfProduct(product) === 'TV';
  }

  /** Offer of the free session; null without one. */
  find(): Observable<StreamingOffer | null> {
    return this.offers.recentSales().pipe(
      switchMap(() => this.offers.search('streamingBenefit')),
      map((offers) => offers.findLast((offer) => isFreeSession(offer)) ?? null),
      catchError((error: unknown) => {
        if (error instanceof StreamingFailure && error.step === 'catalogue') return of(null);
        throw error;
      }),
    );
  }
}
