import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, filter, merge, Observable, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { query } from '../../core/api/query';
import { isLineAwaited } from '../../core/companion/awaited-line';
import { CustomerService } from '../../core/customer/customer.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { customerLeaves } from '../../core/navigation/customer-leaves';
import { StorageService } from '../../core/storage/storage.service';
import {
  DataAdvertisingService,
  HunterCardData,
  HunterPopupData,
} from './data-advertising.service';

export interface AdvertisingTemplate {
  advertisingId: string;
  templateType: string;
  /** Content of the template as JSON; its fields depend on the type. */
  templateBody: string;
}

/** Answer for one kind of product, with the time of the request. */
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

/** Loads the home's advertising for a product, keeps the answer for a day, and opens the pop-up. */
@Injectable({ providedIn: 'root' })
export class AdvertisingService {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly modals = inject(ModalOpenerService);
  private readonly apiService = inject(ApiService);
  private readonly customerService = inject(CustomerService);
  private readonly data = inject(DataAdvertisingService);
  private readonly leaves$ = customerLeaves();

  /**
   * Shows the advertising of a product, from the cache or the back end. Unsubscribe when another product is
   * picked: a late answer is then neither shown nor kept.
   */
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
      catchError(() => EMPTY), // the present offers stay
    );
  }

  /** True when the back end has to be asked: an answer is good until two in the morning of the next day. */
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

  /** Replaces the present offers with those of an answer. */
  prepareDataAdvertising(answer: readonly AdvertisingTemplate[]): void {
    this.data.clear();
    for (const { advertisingId, templateType, templateBody } of answer) {
      const body = parsed(templateBody);
      if (!body) continue;
      if (templateType === 'CARRUSEL_HOME') this.data.dataCarruselHome.store(body);
      else if (templateType === 'HUNTER') this.data.dataHunter.store(body as HunterCardData);
      else if (templateType === 'POPUP_CARRUSEL') {
        this.data.dataPopup.store({ ...(body as HunterPopupData), id: advertisingId });
        this.functionPeriodicity(Date.now(), this.data.hiddenUntil(advertisingId));
      }
    }
  }

  functionPeriodicity(now: number, nextAppear: number): void {
    if (now >= nextAppear) void this.showHunterPopUp();
  }

  async showHunterPopUp(): Promise<void> {
    // not while a link is about to open a flow for another line
    if (isLineAwaited(this.storage)) return;
    const page = this.router.url;
    const { HunterPopupComponent } = await import('./hunter-popup.component');
    // the customer has opened another page meanwhile
    if (this.router.url !== page || this.router.currentNavigation()) return;
    const isGone$ = this.data.dataPopup.current$.pipe(filter((popup) => !popup)); // after picking another product
    const modal = await this.modals.open(
      'Promoción',
      HunterPopupComponent,
      {},
      { cssClass: 'hunter-popup', until$: merge(isGone$, this.leaves$) },
    );
    void modal.onDidDismiss().then(({ role }) => {
      const popup = this.data.dataPopup.current;
      if (role === 'backdrop' && popup) this.data.hideFor(popup, popup.timeCloseBtn); // Escape, or the back key
    });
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
    return this.apiService
      .setUrlPathApiAzure(
        environment.apiBases.gatewayHost + path + query({ documentNumber, productId }),
      )
      .execGetAdvertising();
  }
}

/** Content of a template; null when it cannot be read: the other offers still show. */
function parsed(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return null;
  }
}
