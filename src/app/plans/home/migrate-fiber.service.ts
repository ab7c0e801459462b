import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  merge,
  Observable,
  of,
  take,
} from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { askOrTakeBonus } from '../../core/api/loyalty-bonus';
import { whilePicked } from '../../core/last-pick';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { isCampaignEligible } from './campaigns';

interface BonoEligibilityResponse {
  /** "0" when there is a bonus. */
  responseCode?: string;
  responseData?: { bonoList?: { detail?: { detailDescription?: string } }[] } | null;
}

/** Knows whether the selected home product may move to fibre; null until the back end has answered. */
@Injectable({ providedIn: 'root' })
export class MigrateFiberService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly canMigrate = new BehaviorSubject<boolean | null>(null);
  private isAsking = false;

  constructor() {
    const picked$ = this.productService.picked$.pipe(distinctUntilChanged());
    merge(picked$, inject(StartUpService).begins$).subscribe(() => this.canMigrate.next(null));
  }

  getCanMigrate() {
    return this.canMigrate.asObservable();
  }

  /** Asks once for each selected product, and again after each start. The request goes on when its page is left. */
  callMigrateFiber(product = this.productService.selectedProduct.current): void {
    if (!product || this.isAsking || this.canMigrate.value !== null || !this.isOffered(product))
      return;
    this.isAsking = true;
    const { identifier, values, productType } = product;
    askOrTakeBonus<BonoEligibilityResponse | null>(this.apiService, 'getAvailablePromotions', {
      publicId: identifier || values?.productId,
      productType,
      billingMethod: 'hogar',
      debtStatus: false,
      marketingCampaingId: 'FIXED_MIGRATION_FTTH',
    })
      .pipe(
        map(({ body }) => canMigrate(body)),
        catchError(() => of(false)),
        whilePicked(this.productService.picked$), // otherwise the answer would be about the wrong product
        finalize(() => (this.isAsking = false)),
      )
      .subscribe((answer) => this.canMigrate.next(answer));
  }

  /** Asks if needed, emits the answer, and completes. */
  settled(): Observable<boolean | null> {
    return defer(() => {
      this.callMigrateFiber();
      return this.canMigrate.pipe(
        filter((answer) => answer !== null || !this.isAsking),
        take(1),
      );
    });
  }

  private isOffered(product: SelectedProduct): boolean {
    return (
      product.internetTechnology !== 'FTTH' && isCampaignEligible(this.storage, product, 'fibra')
    );
  }
}

function canMigrate(reply: BonoEligibilityResponse | null): boolean {
  const detail = reply?.responseData?.bonoList?.[0]?.detail?.detailDescription;
  return String(reply?.responseCode) === '0' && detail === 'COBERTURATECNOLOGICA:FTTH';
}
