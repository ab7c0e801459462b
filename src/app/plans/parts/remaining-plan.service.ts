import { inject, Injectable } from '@angular/core';
import { defer, map, Observable, of, switchMap, tap } from 'rxjs';
import { PageSetUpService } from '../../core/navigation/page-set-up.service';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { ExternalService } from '../../orders/external.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { PartialDetailReply } from '../../orders/sale-replies';
import { homePartialOffer, mobilePartialOffer } from './partial-offer';

/** Finds the plan that stays when a part of a home or of the bundle goes, and keeps it for the order. */
@Injectable({ providedIn: 'root' })
export class RemainingPlanService {
  private readonly setUp = inject(PageSetUpService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly externalService = inject(ExternalService);
  private readonly preSale = inject(PreSaleService);
  private readonly record = inject(PreSaleRecordService);

  private readonly home = new StoredValue<PartialDetailReply>(this.storage, 'offerDownHogar');
  private readonly mobile = new StoredValue<PartialDetailReply>(this.storage, 'offerDownMovil');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.home.reset();
      this.mobile.reset();
    });
  }

  /** The same, under a cover that leaves the page's header in use. A failure gives its place to `failed`. */
  load(
    part: 'home' | 'mobile',
    failed: readonly string[],
    profile?: 'bundleLine' | 'held',
  ): Observable<PartialDetailReply> {
    return this.setUp.run(() => this.ask(part, profile), failed);
  }

  /**
   * `profile` names the questions before; "held" asks none, for the flow has asked them. Fails as the
   * pre-sale does, or where no plan comes.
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
      switchMap((results) => {
        const request = this.request(part, results);
        this.storage.setJsonData('datagetOffers', request);
        return this.externalService.offerPartialDetail(request);
      }),
      map(({ body }) => {
        if (!body?.offer) throw new Error('No plan stays.');
        return body;
      }),
      tap((reply) => this[part].store(reply)),
    );
  }

  /** Before another order begins: one left over would be ordered with it. */
  forget(): void {
    this.home.remove();
    this.mobile.remove();
  }

  /** What the order of a cancellation names. */
  kept(part: 'home' | 'mobile'): PartialDetailReply | null {
    return this[part].current;
  }

  private request(part: 'home' | 'mobile', results: PreSaleResults) {
    const product = this.productService.selectedProduct.current!;
    const { scoreInfo, customerInformation, responseServiceAvailability } = results;
    const facts = { scoring: scoreInfo ?? {}, customerSearch: customerInformation ?? {} };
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
