import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, filter, Observable, takeUntil, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { query } from '../../core/api/query';
import { isLineAwaited } from '../../core/companion/awaited-line';
import { CustomerService } from '../../core/customer/customer.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { StorageService } from '../../core/storage/storage.service';
import {
  DataAdvertisingService,
  HunterCardData,
  HunterPopupData,
} from './data-advertising.service';

export interface AdvertisingTemplate {
  advertisingId: string;
  templateType: string;
  /** JSON, by type. */
  templateBody: string;
}

/** The answer for one kind of product. */
interface AdvertisingCacheRecord {
  response?: AdvertisingTemplate[];
  queryDate: number;
  productId: number;
}

interface AdvertisedProduct {
  productID: number;
}

const ADVERTISING = 'api-ne-customerself-advertising-oc/v1/advertising/v1/advertises';
const CACHE = 'dataAdvertising';

/** Asks what the home advertises for a product, keeps the answer for a day, and opens the pop-up. */
@Injectable({ providedIn: 'root' })
export class AdvertisingService {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly apiService = inject(ApiService);
  private readonly customerService = inject(CustomerService);
  private readonly data = inject(DataAdvertisingService);

  /** Whoever picks another product or leaves unsubscribes: a late answer is neither shown nor kept. */
  refresh(product: AdvertisedProduct): Observable<unknown> {
    const { productID } = product;
    if (!this.validateExpirationDataFromAdvertising(productID)) {
      const { response } = this.cached(productID)!;
      if (response) this.prepareDataAdvertising(response);
      return EMPTY;
    }
    const documentNumber = this.customerService.selectedCustomer.current?.documentNumber ?? '';
    return this.getAdvertisings<AdvertisingTemplate[] | null>(documentNumber, productID).pipe(
      tap((answer) => this.checkAndPrepareDataFromService(product, answer)),
      catchError(() => EMPTY), // what shows stays
    );
  }

  /** Whether the back end has to be asked: an answer holds until two in the morning of the next day. */
  validateExpirationDataFromAdvertising(productId: number): boolean {
    const queryDate = this.cached(productId)?.queryDate;
    return queryDate === undefined || Date.now() > new Date(queryDate).setHours(26, 0, 0, 0);
  }

  checkAndPrepareDataFromService(
    { productID }: AdvertisedProduct,
    answer: AdvertisingTemplate[] | null,
  ): void {
    if (!Array.isArray(answer)) return;
    if (answer.length)
      this.storage.setJsonData(CACHE, [
        ...this.cache().filter(({ productId }) => productId !== productID),
        { response: answer, queryDate: Date.now(), productId: productID },
      ] satisfies AdvertisingCacheRecord[]);
    else this.storage.removeData(CACHE);
    this.prepareDataAdvertising(answer);
  }

  /** Puts these in the place of what showed before. */
  prepareDataAdvertising(answer: readonly AdvertisingTemplate[]): void {
    this.data.clear();
    for (const { advertisingId, templateType, templateBody } of answer) {
      const body = parsed(templateBody);
      if (!body) continue;
      if (templateType === 'CARRUSEL_HOME') this.data.dataCarruselHome.store(body);
      else if (templateType === 'HUNTER') this.data.dataHunter.store(body as HunterCardData);
      else if (templateType === 'POPUP_CARRUSEL') {
        this.data.dataPopup.store({ ...(body as HunterPopupData), id: advertisingId });
        this.functionPeriodicity(Date.now(), this.data.restsUntil(advertisingId));
      }
    }
  }

  functionPeriodicity(now: number, nextAppear: number): void {
    if (now >= nextAppear) void this.showHunterPopUp();
  }

  async showHunterPopUp(): Promise<void> {
    // a link is about to open for another line
    if (isLineAwaited(this.storage)) return;
    const page = this.router.url;
    const { HunterPopupComponent } = await import('./hunter-popup.component');
    if (this.router.url !== page) return; // no offer above a flow that has begun meanwhile
    const modal = await this.modals.open(
      'Promoción',
      HunterPopupComponent,
      {},
      { cssClass: 'hunter-popup' },
    );
    void modal.onDidDismiss().then(({ role }) => {
      const popup = this.data.dataPopup.current;
      if (role === 'backdrop' && popup) this.data.rest(popup, popup.timeCloseBtn); // Escape, or the back key
    });
    this.data.dataPopup.current$
      .pipe(
        filter((popup) => !popup),
        takeUntil(modal.onWillDismiss()),
      )
      .subscribe(() => void modal.dismiss()); // its offer is gone, as after a pick
  }

  private cache(): AdvertisingCacheRecord[] {
    return this.storage.getJsonData<AdvertisingCacheRecord[]>(CACHE, 'list') ?? [];
  }

  private cached(kind: number): AdvertisingCacheRecord | undefined {
    return this.cache().find(({ productId }) => productId === kind);
  }

  private getAdvertisings<T>(documentNumber: string, productId: number): Observable<T> {
    const { production, test } = environment;
    const path = production || test ? ADVERTISING : ADVERTISING.replace('v1/advertising/', '');
    this.apiService.setUrlPathApiAzure(
      environment.apiBases.gatewayHost + path + query({ documentNumber, productId }),
    );
    return this.apiService.execGetAdvertising();
  }
}

/** One text that nobody can read must not take the other offers with it. */
function parsed(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return null;
  }
}
