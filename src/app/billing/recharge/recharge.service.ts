import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { Purpose } from '../../core/api/purpose';
import { StorageService } from '../../core/storage/storage.service';

/** What a top-up of a certain amount brings along. */
export interface RechargeBenefit {
  /** Whole soles. */
  range: number;
  /** Without it the benefit does not show. */
  context: unknown;
  imageUrl: string;
}

/** What the payment page of a top-up is asked for with. */
export interface RechargeTokenRequest {
  accountId: string;
  /** The customer's own line. */
  antiFraud2: string;
  application: 'tarvo_id';
  amount: number | string;
  callbackURL: string;
  channelId: '02500000002';
  customerId?: string;
  /** The line that is topped up. */
  itemId: string;
  /** Both from the check of that line. */
  analyticsCode: string;
  correlationId: string;
  /** Not after a sign-in by mobile number. */
  email?: string;
}

/** "0": the line can be topped up. */
export interface SearchCustomerReply {
  codeStatus?: string;
  analyticsCode?: string;
  correlationId?: string;
}

type Reply<T> = Observable<HttpResponse<T | null>>;

const RECENT = 'phoneListRecharged';

/** Top-ups of mobile lines. */
@Injectable({ providedIn: 'root' })
export class RechargeService {
  private readonly storage = inject(StorageService);
  private readonly apiService = inject(ApiService);
  /** Why the last top-up failed: "REC001" to "REC005". */
  codeError = '';

  /** The numbers that were topped up last, the newest at the end. */
  getPhoneListRecharged(): string[] {
    return this.storage.getJsonData<string[]>(RECENT, 'list') ?? [];
  }

  /** Keeps three of them. */
  setPhoneListRecharged(line: string): void {
    const recent = this.getPhoneListRecharged();
    if (!recent.includes(line)) this.storage.setJsonData(RECENT, [...recent, line].slice(-3));
  }

  /** A top-up does not need them: without an answer there are none. */
  getBenefitsList(): Observable<RechargeBenefit[]> {
    this.apiService.setUrlPathApiAzureTest(
      'api-ne-customer-webadminbenefitrecharge-oc/v1/benefitrecharge/',
    );
    return this.apiService.execGetJsonAzure<RechargeBenefit[] | null>().pipe(
      map((benefits) => (Array.isArray(benefits) ? benefits : [])),
      catchError(() => of([])),
    );
  }

  getPriceList(body: { identifier: string }): Reply<unknown[]> {
    return this.post('pricelist', body, 'ask');
  }

  getSearchCustomer(body: { phone: string }): Reply<SearchCustomerReply> {
    return this.post('searchcustomer', body, 'ask');
  }

  getUserInfo(body: { telefonoContexto: string }): Reply<{ accountId: string }> {
    return this.post('getuserinfo', body, 'ask');
  }

  getWebViewToken(request: RechargeTokenRequest): Reply<{ url?: string }> {
    return this.post('generatewebviewtoken', request, 'order');
  }

  private post<T>(path: string, body: unknown, purpose: Purpose): Reply<T> {
    this.apiService.setUrlPathApiAzureTest(
      `api-ne-customermanagement-recharges-oc/v1/recharges/v1/${path}`,
    );
    return this.apiService
      .execPostJsonAzureTest<T>(body, purpose)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }
}
