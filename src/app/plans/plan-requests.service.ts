import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { query, QueryValues } from '../core/api/query';
import { urlOfWebPage, WebPageOfLine } from '../core/api/web-page-of-line';
import { CommonApiBase } from '../core/constants/api-bases';
import { ExternalBackendKinds } from '../core/constants/external-backend-kinds';
import { PlanApiPaths } from './api-paths';

/** What the changes of a plan ask for beside the offer catalogue. */
@Injectable({ providedIn: 'root' })
export class PlanRequestsService {
  private readonly apiService = inject(ApiService);

  /** Plans of the app's own database. */
  getOfferMigration<T>(currentPlanType: string | number): Observable<T> {
    return readAzure(this.apiService, PlanApiPaths.getMigraOffersDBAz, { currentPlanType });
  }

  getRetrieveListConfig<T>(key: string): Observable<T> {
    return readAzure(this.apiService, PlanApiPaths.getRetrieveList, { key });
  }

  /** Free times for a technician's visit. */
  getAppoitmentService<T>(asked: QueryValues): Observable<T> {
    this.apiService.setUrlExternallPath(
      CommonApiBase.uri_general_az + PlanApiPaths.appointment + query(asked),
    );
    return this.apiService.execGetExternalJson(ExternalBackendKinds.appoitment);
  }

  getUrlPlanChange<T>(body: { phone: string }): Observable<HttpResponse<T>> {
    this.apiService.setUrlPathApi(PlanApiPaths.cambioPlan);
    return this.apiService.execPostJson(body);
  }

  getUrlAfiliacionDesa<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }
}
