import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { Purpose } from '../../core/api/purpose';

type Reply<T> = Observable<HttpResponse<T>>;

/** Addresses of the campaign's back end, for `setUrlPathApi`. */
const AmazonPrimeApi = {
  uri_general: environment.apiBases.amazonPrime,
  getBono: 'amazonprime/v1/paso1',
  getTyc: 'amazonprime/v1/paso2',
  getValBono: 'amazonprime/v1/paso3',
  getCancelAmazonPrime: 'amazonprime/v2/cancelation',
} as const;

/** Requests for the partner's video that comes with some plans: its bonus, its terms, its end. */
@Injectable({ providedIn: 'root' })
export class AmazonRequestsService {
  private readonly apiService = inject(ApiService);

  serviceStatusBono<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getBono, body, 'ask');
  }

  serviceStatusTyC<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getTyc, body, 'order');
  }

  serviceValBono<T>(body: unknown): Reply<T> {
    return this.partnerVideo(AmazonPrimeApi.getValBono, body, 'order');
  }

  serviceCancelAmazonPrime<T>(body: unknown): Reply<T> {
    const { uri_general, getCancelAmazonPrime } = AmazonPrimeApi;
    return this.apiService
      .setUrlPathApi(uri_general + getCancelAmazonPrime)
      .execCancelAmazonPrime(body, 'order');
  }

  private partnerVideo<T>(path: string, body: unknown, purpose: Purpose): Reply<T> {
    return this.apiService
      .setUrlPathApi(AmazonPrimeApi.uri_general + path)
      .execPostWebAdminFCM(body, purpose);
  }
}
