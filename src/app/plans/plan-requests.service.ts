import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { query, QueryValues } from '../core/api/query';
import { urlOfWebPage, WebPageOfLine } from '../core/api/web-page-of-line';
import { ExternalBackendKinds } from '../core/constants/external-backend-kinds';

/** Requests of the plan changes, except for the offer catalogue. */
@Injectable({ providedIn: 'root' })
export class PlanRequestsService {
  private readonly apiService = inject(ApiService);

  /** Loads plans of the app's own database. */
  getOfferMigration<T>(currentPlanType: string | number): Observable<T> {
    return readAzure(
      this.apiService,
      'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogdb',
      { currentPlanType },
    );
  }

  getRetrieveListConfig<T>(key: string): Observable<T> {
    return readAzure(this.apiService, 'api-ne-customermanagement-supportconvergent-oc/v2/keylist', {
      key,
    });
  }

  /** Loads free times for a technician's visit. */
  getAppoitmentService<T>(asked: QueryValues): Observable<T> {
    return this.apiService
      .setUrlExternallPath(
        environment.apiBases.gateway +
          'api-ne-visor-appointmentmanagementvisor-oc/v3/timeSlots' +
          query(asked),
      )
      .execGetExternalJson(ExternalBackendKinds.appoitment);
  }

  getUrlPlanChange<T>(body: { phone: string }): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlPathApi(`${environment.apiBases.webView}weviews/v1/getPlanChangeURL`)
      .execPostJson(body, 'ask');
  }

  getUrlAfiliacionDesa<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }
}
