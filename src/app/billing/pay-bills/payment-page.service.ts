import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of } from 'rxjs';
import { ApiTarget } from '../../core/api/api-target';
import { ApiService } from '../../core/api/api.service';
import { failedReply } from '../../core/api/failed-reply';
import { PaymentItem, ReceiptsTokenRequest } from './payment-items';
import { PayChkTokenRequest } from './payment-request';
import { SingleReceiptPaymentRequest } from './single-payment';

interface CheckoutReply {
  responseData?: { url?: string };
}

/** Asks for the address of the operator's payment page. */
@Injectable({ providedIn: 'root' })
export class PaymentPageService {
  private readonly apiService = inject(ApiService);

  /** Asks for the page for one bill. A failure is returned as a reply with its status and no body. */
  getWebView(body: SingleReceiptPaymentRequest): Observable<HttpResponse<CheckoutReply | null>> {
    return this.at('generatewebviewtokenpaychk')
      .execPostJsonAzureTest<CheckoutReply>(body, 'order')
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  generateWebViewTokenReceiptsOrvenda(
    body: Partial<ReceiptsTokenRequest>,
  ): Observable<{ data?: { url?: string } } | null> {
    return this.at('generatewebviewtoken').execPostJsonAzureTestOnlyHeaders(body, 'order');
  }

  generateWebViewTokenPayChk(
    body: PayChkTokenRequest<PaymentItem>,
  ): Observable<CheckoutReply | null> {
    return this.at('generatewebviewtokenpaychk').execPostJsonAzureTestOnlyHeaders(body, 'order');
  }

  private at(operation: string): ApiTarget {
    return this.apiService.setUrlPathApiAzureTest(
      `api-ne-customermanagement-debts-oc/v1/debts/v1/${operation}`,
    );
  }
}
