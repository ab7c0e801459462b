import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { recordBody } from '../api/record-reply';
import { DebtsApiBase } from '../constants/api-bases';
import { InvoiceApiPaths, ProductApiPaths } from '../constants/api-paths';
import { DebtsReply } from '../products/product-records';
import { DebtQueryRequest, InvoicesRequest, JxDebtQueryRequest } from './debt-query';

/** Asks what a product owes. */
@Injectable({ providedIn: 'root' })
export class DebtRequestsService {
  private readonly apiService = inject(ApiService);

  getInfoProductDebt<T = DebtsReply>(body: DebtQueryRequest): Observable<HttpResponse<T>> {
    return this.debts(ProductApiPaths.getDebt, body);
  }

  getInfoJxProductDebt<T = DebtsReply>(body: JxDebtQueryRequest): Observable<HttpResponse<T>> {
    return this.debts(ProductApiPaths.getJxDebt, body);
  }

  getInvoicesRestrictions<T = DebtsReply>({ body }: InvoicesRequest): Observable<HttpResponse<T>> {
    return this.debts(InvoiceApiPaths.get_invoice, body);
  }

  private debts<T>(path: string, body: unknown): Observable<HttpResponse<T>> {
    this.apiService.setUrlPathApiAzureTest(DebtsApiBase.uri_general + path);
    return this.apiService.execPostJsonAzureTest<T>(body).pipe(recordBody());
  }
}
