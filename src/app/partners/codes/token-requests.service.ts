import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { CustomerService } from '../../core/customer/customer.service';
import type { CodeFlow } from './code-flow';

const TOKENS = `${environment.apiBases.certificationGateway}/api-ne-custom-tokenconvergent-oc/v1`;
const context = 'DUROVAZADAVUVI';

/** Requests that send a code by e-mail and check it, for one of the customer's lines. */
@Injectable({ providedIn: 'root' })
export class TokenRequestsService {
  private readonly apiService = inject(ApiService);
  private readonly selectedCustomer = inject(CustomerService).selectedCustomer;

  generateToken(
    emailAddress: string,
    { templateId, line: identifier }: CodeFlow,
  ): Observable<HttpResponse<unknown>> {
    const userName = this.selectedCustomer.current?.firstName;
    const additionalData = this.additionalData({ identifier, templateId, userName });
    return this.apiService
      .setUrlExternallPath(`${TOKENS}/token`)
      .execPostJsonAzure({ context, emailAddress, additionalData }, 'send');
  }

  validateToken(
    token: string,
    { line: identifier }: CodeFlow,
  ): Observable<HttpResponse<{ resultCode?: unknown } | null>> {
    const additionalData = this.additionalData({ identifier });
    return this.apiService
      .setUrlExternallPath(`${TOKENS}/validationtoken`)
      .execPostJsonAzure({ context, token, additionalData }, 'send');
  }

  private additionalData(more: Record<string, unknown>) {
    const { documentType, documentNumber } = this.selectedCustomer.current ?? {};
    return Object.entries({ documentType, documentNumber, ...more }).map(([key, value]) => ({
      key,
      value,
    }));
  }
}
