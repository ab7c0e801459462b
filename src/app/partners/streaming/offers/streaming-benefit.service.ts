import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, switchMap, tap } from 'rxjs';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import { LastSaleService } from '../last-sale.service';
import { isFree } from '../offer-texts';
import { streamingSale } from '../sale-in-flight';
import { getTypeOfProduct } from '../streaming-line';
import { STREAMING_NAMES, StreamingOffer } from '../streaming-offer';
import { StreamingFailure, StreamingOffersService } from './streaming-offers.service';

/** The session that comes with the plan of a home with television. */
@Injectable({ providedIn: 'root' })
export class StreamingBenefitService {
  private readonly offers = inject(StreamingOffersService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly lastSale = inject(LastSaleService);
  private readonly productService = inject(ProductService);

  /** Whether it is worth asking: the operator sells the service to this line. */
  mayBeHad(product: SelectedProduct): boolean {
    const isSold = product.widgets?.some(({ name }) => name === 'ServiceStreamingComponent');
    return !!isSold && getTypeOfProduct(product) === 'TV';
  }

  /** Publishes the sale that is under way, and keeps what the order needs. Without a catalogue there is none. */
  find(): Observable<StreamingOffer | null> {
    return defer(() => {
      this.sales.setSale(null);
      return this.offers.recentSales();
    }).pipe(
      tap((sales) => {
        const line = this.productService.selectedProduct.current!;
        this.sales.setSale(streamingSale(sales, line, this.lastSale.current));
      }),
      switchMap(() => this.offers.search('streamingBenefit')),
      map((offers) => {
        const offer = offers.findLast((one) => one.boName === STREAMING_NAMES.one && isFree(one));
        if (!offer) return null;
        const isHeld = this.productService.selectedProduct.current?.hasZunfo;
        return Object.assign(offer, { isBenefits: true }, isHeld && { isFromMotor: false });
      }),
      catchError((error: unknown) => {
        if (error instanceof StreamingFailure && error.step === 'catalogue') return of(null);
        throw error;
      }),
    );
  }
}
