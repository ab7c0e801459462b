import { inject, Injectable } from '@angular/core';
import { map, Observable, switchMap, tap } from 'rxjs';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { ExternalService } from '../../orders/external.service';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { homePartialOffer, mobilePartialOffer } from './partial-offer';

/** The plans that a customer keeps who gives up a part: of the home, and of the lines. */
@Injectable({ providedIn: 'root' })
export class RemainingPlanService {
  private readonly storage = inject(StorageService);
  private readonly preSale = inject(PreSaleService);
  private readonly productService = inject(ProductService);
  private readonly externalService = inject(ExternalService);

  readonly home = new StoredValue<PartialDetailReply>(this.storage, 'offerDownHogar');
  readonly mobile = new StoredValue<PartialDetailReply>(this.storage, 'offerDownMovil');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.home.reset();
      this.mobile.reset();
    });
  }

  /** A new cancellation knows nothing of the last one. */
  forget(): void {
    this.home.remove();
    this.mobile.remove();
  }

  /** Asks all that the order of the cancellation will need, too. */
  ask(part: 'home' | 'mobile'): Observable<PartialDetailReply> {
    const product = this.productService.selectedProduct.current!;
    return this.preSale.run('remainingPlan').pipe(
      switchMap(({ results }) => {
        const { scoreInfo, customerInformation, responseServiceAvailability } = results;
        const facts = { scoring: scoreInfo!, customerSearch: customerInformation! };
        if (part === 'mobile')
          return this.externalService.offerPartialDetail(mobilePartialOffer(product, facts));
        const { networkTechnology, maxTheoricalSpeed } = networkFacts(responseServiceAvailability, {
          stopsEarly: true,
        });
        const network = { networkTechnology, maxTheoricalSpeed };
        return this.externalService.offerPartialDetail(
          homePartialOffer(product, { ...facts, network }),
        );
      }),
      map(({ body }) => {
        if (!body?.offer) throw new Error('Nothing is left to offer.');
        return body;
      }),
      tap((reply) => this[part].store(reply)),
    );
  }
}
