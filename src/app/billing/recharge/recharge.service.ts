import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { Purpose } from '../../core/api/purpose';
import { StorageService } from '../../core/storage/storage.service';

/** Benefit that comes with a top-up of a certain amount. */
export interface RechargeBenefit {
  /** Amount in whole soles. */
  range: number;
  /** Text of the benefit; without one it does not show. */
  context: unknown;
  imageUrl: string;
}

/** Request for the payment page of a top-up. */
export interface RechargeTokenRequest {
  accountId: string;
  /** Customer's own line. */
  antiFraud2: string;
  application: 'tarvo_id';
  amount: number | string;
  callbackURL: string;
  channelId: '02500000002';
  customerId?: string;
  /** Line that is topped up. */
  itemId: string;
  /** Both codes come from the check of that line. */
  analyticsCode: string;
  correlationId: string;
  /** Missing after a sign-in by mobile number. */
  email?: string;
}

/** Reply to the check of a line; "0" when it can be topped up. */
export interface SearchCustomerReply {
  codeStatus?: string;
  analyticsCode?: string;
  correlationId?: string;
}

type Reply<T> = Observable<HttpResponse<T | null>>;

const RECENT = 'phoneListRecharged';

/** Calls for topping up mobile lines. */
@Injectable({ providedIn: 'root' })
export class RechargeService {
  private readonly storage = inject(StorageService);
  private readonly apiService = inject(ApiService);
  /** Code of the last failure: "REC001" to "REC005". */
  codeError = '';

  /** Numbers that were topped up last, the newest at the end. */
  getPhoneListRecharged(): string[] {
    return this.storage.getJsonData<string[]>(RECENT, 'list') ?? [];
  }

  /** Adds a number to the last ones, of which three are kept. */
  setPhoneListRecharged(line: string): void {
    const recent = this.getPhoneListRecharged();
    if (!recent.includes(line)) this.storage.setJsonData(RECENT, [...recent, line].slice(-3));
  }

  /** Loads the benefits. A top-up does not need them: without an answer there are none. */
  getBenefitsList(): Observable<RechargeBenefit[]> {
    return this.apiService
      .setUrlPathApiAzureTest('api-ne-customer-webadminbenefitrecharge-oc/v1/benefitrecharge/')
      .execGetJsonAzure<RechargeBenefit[] | null>()
      .pipe(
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
    return this.apiService
      .setUrlPathApiAzureTest(`api-ne-customermanagement-recharges-oc/v1/recharges/v1/${path}`)
      .execPostJsonAzureTest<T>(body, purpose)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }
}
