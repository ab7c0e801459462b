import { inject, Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';
import { environment } from '../../environments/environment';
import { links } from '../../environments/links';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { query } from '../core/api/query';
import { ExternalBackendKinds } from '../core/constants/external-backend-kinds';
import { ClientOrdersForm, clientOrdersQuery, ClientOrdersRequest } from './client-orders-query';

/** Asks for the customer's requests, and for the pages on which a device is renewed. */
@Injectable({ providedIn: 'root' })
export class RequestQueriesService {
  private readonly apiService = inject(ApiService);

  getClientOrders<T>(request: ClientOrdersRequest, form: ClientOrdersForm): Observable<T> {
    // without the "-oc" that all other families have
    const path = 'api-ne-customermanagement-validationconvergent/v1/clientorders';
    return readAzure(this.apiService, path, clientOrdersQuery(request, form));
  }

  /** Address of the partner's page for renewing a device. */
  getDovrinWebView<T>(page: { msisdn: string; entrypoint: string }): Observable<T> {
    const { msisdn: publicIdentifier, entrypoint: section } = page;
    return this.apiService
      .setUrlExternallPath(
        `${environment.apiBases.certificationGateway}/api-ne-partnermanagement-partner-oc/v1/partner/v1/productinformation${query({ publicIdentifier, section })}`,
      )
      .execGetExternalJson(ExternalBackendKinds.dovrin);
  }

  /** Address of the brand's form for renewing a device. */
  getUrlUpdateDevice(button: string): Observable<string> {
    return of(
      links.deviceRenewalForm +
        query({
          utm_source: 'app_convergente',
          utm_medium: `boton_${button.toLowerCase()}`,
          utm_campaign: 'Dovrin_CAEQ_Ruvo',
          utm_term: 'CAEQ',
          utm_content: `${button}_Julio`,
        }),
    );
  }
}
