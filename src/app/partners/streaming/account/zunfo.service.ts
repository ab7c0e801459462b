import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { ApiService } from '../../../core/api/api.service';
import { listOf, recordReply } from '../../../core/api/record-reply';
import { ZunfoAccountInfo } from './account-query';

const INFO = 'api-ne-portalpublico-managementgda104ps-oc/v2/accounts';
const ACCOUNTS = 'api-ne-portalpublico-managementgdazentaps-oc/v2';

export interface ZunfoUserCreation {
  userCreation: {
    userNickName: { alias: string };
    email: string;
    /** Password, encrypted. */
    userPassword: string;
    channel: '0';
  };
}

export interface ZunfoServiceRequest {
  userId: { alias: string };
  serviceId: '10';
}

export interface ZunfoServiceUpdate extends ZunfoServiceRequest {
  productPurchaseInfo: {
    isIncremental: true;
    ProductList: { product: { productId: string; productClass: 'Subscription'; status: 'On' }[] };
  };
}

/** Requests to the back end of the streaming accounts, one method for each operation. */
@Injectable({ providedIn: 'root' })
export class ZunfoService {
  private readonly apiService = inject(ApiService);

  /** Sends one of the `accountQueries`. */
  getInfoZunfo(query: string): Observable<ZunfoAccountInfo | null> {
    this.target(`${INFO}?${query}`);
    return this.apiService.execGetJsonAzure<ZunfoAccountInfo | null>().pipe(
      recordReply(),
      map((reply) => reply && { ...reply, subscription: listOf(reply.subscription) }),
    );
  }

  registerAccount(account: ZunfoUserCreation): Observable<HttpResponse<unknown>> {
    this.target(`${ACCOUNTS}/users`);
    return this.apiService.execPostJsonAzure(account, 'send');
  }

  deleteAccount(alias: string): Observable<unknown> {
    this.target(`${ACCOUNTS}/users/${encodeURIComponent(alias)}`);
    return this.apiService.execDeleteJsonAzure();
  }

  activateService(request: ZunfoServiceRequest): Observable<HttpResponse<unknown>> {
    this.target(`${ACCOUNTS}/services`);
    return this.apiService.execPostJsonAzure(request, 'order');
  }

  deActivateService(request: ZunfoServiceRequest): Observable<HttpResponse<unknown>> {
    this.target(`${ACCOUNTS}/deActivateService`);
    return this.apiService.execPostJsonAzure(request, 'send');
  }

  updateService(request: ZunfoServiceUpdate): Observable<unknown> {
    this.target(`${ACCOUNTS}/services`);
    return this.apiService.execPutJsonAzure(request, 'order');
  }

  private target(path: string): void {
    this.apiService.setUrlExternallPath(environment.apiBases.gateway + path);
  }
}
