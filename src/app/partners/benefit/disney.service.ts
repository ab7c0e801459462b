import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { Purpose } from '../../core/api/purpose';
import { newUuid } from '../../core/uuid';
import { DisneySubscriberInfo } from './subscriber-info';

const PATH = `${environment.apiBases.certificationGateway}/api-ne-customer-ottmanagementapp-oc/v1`;

/** Requests to the back end of the partner videos that a home's plan includes. */
@Injectable({ providedIn: 'root' })
export class DisneyService {
  private readonly apiService = inject(ApiService);

  getSuscriberInfo(request: object): Observable<HttpResponse<DisneySubscriberInfo | null>> {
    return this.send('subscribeinfo', request, 'ask');
  }

  subscribeApplication(
    request: object,
  ): Observable<HttpResponse<{ redirectLink?: string } | null>> {
    return this.send('subscribe', request, 'order');
  }

  private send<T>(
    operation: string,
    request: object,
    purpose: Purpose,
  ): Observable<HttpResponse<T>> {
    const transactionId = newUuid();
    return this.apiService
      .setUrlExternallPath(`${PATH}/${operation}/disney/${transactionId}`)
      .execPostJsonAzure({ ...request, transactionId }, purpose);
  }
}
