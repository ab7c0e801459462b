import { inject, Injectable } from '@angular/core';
import { defer, map, Observable, of, switchMap } from 'rxjs';
import { PageSetUpService } from '../../core/navigation/page-set-up.service';
import { ProductService } from '../../core/products/product.service';
import { hasPrice } from '../../orders/catalogue/has-price';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { ExternalService } from '../../orders/external.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { homePartialOffer, mobilePartialOffer } from './partial-offer';

/** Finds the plan that remains when the customer cancels a part of a home or a bundle. */
@Injectable({ providedIn: 'root' })
export class RemainingPlanService {
  private readonly setUp = inject(PageSetUpService);
  private readonly productService = inject(ProductService);
  private readonly externalService = inject(ExternalService);
  private readonly preSale = inject(PreSaleService);
  private readonly record = inject(PreSaleRecordService);

  /**
   * Loads the plan under a cover that leaves the page's header free. After a failure the page `failed` opens instead.
   */
  load(
    part: 'home' | 'mobile',
    failed: readonly string[],
    profile?: 'bundleLine' | 'held',
  ): Observable<PartialDetailReply> {
    return this.setUp.run(() => this.ask(part, profile), failed);
  }

  /**
   * Asks for the plan. `profile` says which pre-sale runs first; with "held" the flow has its results already. Fails
   * when the pre-sale fails, or no plan comes.
   */
  ask(
    part: 'home' | 'mobile',
    profile: 'remainingPlan' | 'bundleLine' | 'held' = 'remainingPlan',
  ): Observable<PartialDetailReply> {
    const results$ =
      profile === 'held'
        ? defer(() => of(this.record.needed()))
        : this.preSale.run(profile).pipe(map(({ results }) => results));
    return results$.pipe(
      map((results) => this.request(part, results)),
      switchMap((request) =>
        this.externalService.offerPartialDetail(request).pipe(
          map(({ body }) => {
            // the catalogue may know no price for a single service
            if (!body?.offer || !(request.plan === 'MONO' || hasPrice(body.offer)))
              throw new Error('No plan stays, or nobody knows its price.');
            return body;
          }),
        ),
      ),
    );
  }

  private request(part: 'home' | 'mobile', results: PreSaleResults) {
    const product = this.productService.selectedProduct.current!;
    const { scoreInfo, customerInformation, responseServiceAvailability } = results;
    if (!scoreInfo?.scoring) throw new Error('There is no score.');
    const facts = { scoring: scoreInfo, customerSearch: customerInformation ?? {} };
    if (part === 'mobile') return mobilePartialOffer(product, facts);
    const { networkTechnology, maxTheoricalSpeed } = networkFacts(responseServiceAvailability, {
      stopsEarly: true,
    });
    return homePartialOffer(product, {
      ...facts,
      network: { networkTechnology, maxTheoricalSpeed },
    });
  }
}
