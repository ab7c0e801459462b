import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { ApiTarget } from '../../../core/api/api-target';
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
    return this.at(`${INFO}?${query}`)
      .execGetJsonAzure<ZunfoAccountInfo | null>()
      .pipe(
        recordReply(),
        map((reply) => reply && { ...reply, subscription: listOf(reply.subscription) }),
      );
  }

  registerAccount(account: ZunfoUserCreation): Observable<HttpResponse<unknown>> {
    return this.at(`${ACCOUNTS}/users`).execPostJsonAzure(account, 'send');
  }

  deleteAccount(alias: string): Observable<unknown> {
    return this.at(`${ACCOUNTS}/users/${encodeURIComponent(alias)}`).execDeleteJsonAzure();
  }

  activateService(request: ZunfoServiceRequest): Observable<HttpResponse<unknown>> {
    return this.at(`${ACCOUNTS}/services`).execPostJsonAzure(request, 'send');
  }

  deActivateService(request: ZunfoServiceRequest): Observable<HttpResponse<unknown>> {
    return this.at(`${ACCOUNTS}/deActivateService`).execPostJsonAzure(request, 'send');
  }

  updateService(request: ZunfoServiceUpdate): Observable<unknown> {
    return this.at(`${ACCOUNTS}/services`).execPutJsonAzure(request, 'send');
  }

  private at(path: string): ApiTarget {
    return this.apiService.setUrlExternallPath(environment.apiBases.gateway + path);
  }
}
