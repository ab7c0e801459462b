import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of } from 'rxjs';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { PayChkTokenRequest } from './payment-request';

/** The operation for each: without and with the customer's name. */
const PAGES = { webView: 'generatewebviewtoken', checkout: 'generatewebviewtokenpaychk' } as const;

/**
 * Where the operator's payment page is. One that cannot be had is told by the status of the reply,
 * which then has no body.
 */
@Injectable({ providedIn: 'root' })
export class PaymentPageService {
  private readonly apiService = inject(ApiService);

  getWebView<T>(body: { payload: object }): Observable<HttpResponse<T | null>> {
    this.setUrl('checkout');
    return this.apiService
      .execPostJsonAzureTest<T>(body, { isOrder: true })
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  generateWebViewTokenReceiptsOrvenda<T>(body: unknown): Observable<T | HttpResponse<null>> {
    return this.paymentPage('webView', body);
  }

  generateWebViewTokenPayChk<T>(
    body: PayChkTokenRequest<unknown>,
  ): Observable<T | HttpResponse<null>> {
    return this.paymentPage('checkout', body);
  }

  private setUrl(page: keyof typeof PAGES): void {
    this.apiService.setUrlPathApiAzureTest(
      `api-ne-customermanagement-debts-oc/v1/debts/v1/${PAGES[page]}`,
    );
  }

  private paymentPage<T>(
    page: keyof typeof PAGES,
    body: unknown,
  ): Observable<T | HttpResponse<null>> {
    this.setUrl(page);
    return this.apiService
      .execPostJsonAzureTestOnlyHeaders<T>(body, { isOrder: true })
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }
}
