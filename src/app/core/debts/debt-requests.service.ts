import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { Purpose } from '../api/purpose';
import { recordBody } from '../api/record-reply';
import { DebtsReply } from '../products/product-records';
import { DebtQueryRequest, InvoicesRequest, JxDebtQueryRequest } from './debt-query';

/** Keeps the bills as they came, too: the request for a bill's web page sends them back unchanged. */
function withOriginals<T>(reply: HttpResponse<T>): HttpResponse<T> {
  const { body } = reply;
  const { invoiceList } = (body ?? {}) as { invoiceList?: unknown };
  return invoiceList ? reply.clone({ body: { ...body!, originalInvoices: invoiceList } }) : reply;
}

/** Asks what a product owes. */
@Injectable({ providedIn: 'root' })
export class DebtRequestsService {
  private readonly apiService = inject(ApiService);

  getInfoProductDebt<T = DebtsReply>(
    body: DebtQueryRequest,
    purpose?: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.debts('consultdebts', body, purpose);
  }

  getInfoJxProductDebt<T = DebtsReply>(
    body: JxDebtQueryRequest,
    purpose?: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.debts('jxconsultdebts', body, purpose);
  }

  getInvoicesRestrictions<T = DebtsReply>(
    { body }: InvoicesRequest,
    purpose?: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.debts('getinvoices', body, purpose);
  }

  private debts<T>(
    path: string,
    body: unknown,
    purpose: Purpose = 'ask',
  ): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlPathApiAzureTest(`api-ne-customermanagement-debts-oc/v1/debts/v1/${path}`)
      .execPostJsonAzureTest<T>(body, purpose)
      .pipe(
        map(withOriginals),
        recordBody({ asIs: ['originalInvoices'], numbers: ['expiration'] }),
      );
  }
}
