import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, identity, map, Observable, switchMap, tap, timeout } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { ApiService } from '../../core/api/api.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { whilePicked } from '../../core/last-pick';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { selectedProductSubTitle } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { BILLS_REFUSED } from '../addresses';
import { DebtInvoice } from '../bill-records';
import {
  buildPaymentRequest,
  PayChkTokenRequest,
  PaymentItem,
  receiptsTokenRequest,
  ReceiptsTokenRequest,
} from './payment-request';
import { BilledLine, singlePaymentRequest, SingleReceiptPaymentRequest } from './single-payment';

export interface PaymentStart {
  /** Milliseconds to wait for the page; null: as long as it takes. */
  limit?: number | null;
  /** Called when the payment page cannot be opened. Without it, an error page replaces the bills. */
  failed?: () => void;
}

/** Address of the payment page; undefined when there is none. */
type Address = Observable<string | undefined>;

/** Asks for the operator's payment page for the chosen bills, and opens it. */
@Injectable({ providedIn: 'root' })
export class PaymentStartService {
  private readonly router = inject(Router);
  private readonly cover = coverBelowHeader();
  private readonly storage = inject(StorageService);
  private readonly apiService = inject(ApiService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly swrveService = inject(SwrveService);
  private readonly observabilityService = inject(ObservabilityService);
  private isOpening = false;

  /**
   * Opens the payment page for bills of a list, once `ready$` emits. Without a `title`, that page shows the product's
   * name itself.
   */
  openForList(
    product: SelectedProduct,
    items: readonly PaymentItem[],
    title: string,
    ready$: Observable<unknown>,
    failed: () => void,
  ): Observable<unknown> {
    const customer = this.customerService.selectedCustomer.current;
    if (!customer) return EMPTY;
    const request = buildPaymentRequest(product, customer, this.storage, items);
    const name = encodeURIComponent(selectedProductSubTitle(product));
    const address$ = isMobileProduct(product)
      ? this.generateWebViewTokenReceiptsOrvenda(receiptsTokenRequest(request, !title))
      : this.generateWebViewTokenPayChk({ payload: request }).pipe(
          map((url) => (url && !title ? `${url}&selectProductTitle=${name}` : url)),
        );
    const payment$ = ready$.pipe(switchMap(() => address$));
    return this.open(title, payment$.pipe(tap({ error: this.report })), { failed });
  }

  /** Opens the payment page for one bill alone. */
  openFor(
    product: SelectedProduct,
    bill: DebtInvoice,
    line: BilledLine,
    options: PaymentStart,
  ): Observable<unknown> {
    const customer = this.customerService.selectedCustomer.current;
    if (!customer) return EMPTY;
    const request = singlePaymentRequest(product, customer, bill, line);
    return this.open('Pago de recibo', this.generateWebViewTokenPayChk(request), options);
  }

  private generateWebViewTokenReceiptsOrvenda(request: ReceiptsTokenRequest): Address {
    return this.ask<{ data?: { url?: string } }>('generatewebviewtoken', request).pipe(
      map((reply) => reply?.data?.url),
    );
  }

  private generateWebViewTokenPayChk(
    request: PayChkTokenRequest | SingleReceiptPaymentRequest,
  ): Address {
    return this.ask<{ responseData?: { url?: string } }>(
      'generatewebviewtokenpaychk',
      request,
    ).pipe(map((reply) => reply?.responseData?.url));
  }

  private ask<T>(operation: string, request: unknown): Observable<T | null> {
    return this.apiService
      .setUrlPathApiAzureTest(`api-ne-customermanagement-debts-oc/v1/debts/v1/${operation}`)
      .execPostJsonAzureTestOnlyHeaders(request, 'order');
  }

  /**
   * Waits for the address and opens it. Without one the bill may have been paid elsewhere, so all debts are loaded
   * again. A second tap does nothing. This is no work for `Once`: unlike an order, it ends when the page is left.
   */
  private open(
    title: string,
    address$: Address,
    { limit = 20_000, failed }: PaymentStart = {},
  ): Observable<unknown> {
    if (this.isOpening) return EMPTY;
    const payment$ = address$.pipe(
      limit === null ? identity : timeout(limit),
      whilePicked(this.productService.picked$),
      map((url) => {
        if (!url) throw new Error('no payment page');
        return url;
      }),
      catchError((error: unknown) => {
        if (isHandled(error)) return EMPTY;
        this.productService.forgetAnswers();
        if (failed) failed();
        else void this.router.navigateByUrl(BILLS_REFUSED, { replaceUrl: true });
        return EMPTY;
      }),
      switchMap((url) => {
        this.swrveService.event('flujo_pagos');
        return this.hostedPage.open(`/${MainRoutes.payment}`, { title, url });
      }),
      catchError(() => EMPTY), // an error page shows already
      tap({
        subscribe: () => (this.isOpening = true),
        finalize: () => (this.isOpening = false),
      }),
    );
    return this.cover(payment$, { opacity: SEE_THROUGH });
  }

  /** Reports to monitoring that the back end has failed with status 500. */
  private readonly report = (error: unknown): void => {
    if (error instanceof HttpErrorResponse && error.status === 500)
      this.observabilityService.recordError(new Error('No payment page: 500'));
  };
}
