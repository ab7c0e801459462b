import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, finalize, identity, map, Observable, switchMap, timeout } from 'rxjs';
import { SwrveService } from '../../core/analytics/swrve.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { CustomerService } from '../../core/customer/customer.service';
import { whilePicked } from '../../core/last-pick';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { BILLS_REFUSED } from '../addresses';
import { DebtInvoice } from '../bill-records';
import { PaymentPageService } from './payment-page.service';
import { BilledLine, singlePaymentRequest } from './single-payment';

export interface PaymentStart {
  /** Milliseconds to wait for the page; null: as long as it takes. */
  limit?: number | null;
  /** Called when the payment page cannot be opened. Without it, an error page replaces the bills. */
  failed?: () => void;
}

/** Leads from chosen bills to the operator's payment page. */
@Injectable({ providedIn: 'root' })
export class PaymentStartService {
  private readonly router = inject(Router);
  private readonly cover = coverBelowHeader();
  private readonly hostedPage = inject(HostedPageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly paymentPages = inject(PaymentPageService);
  private readonly swrveService = inject(SwrveService);
  private isOpening = false;

  /** Opens the payment page for one bill alone. */
  openFor(
    product: SelectedProduct,
    bill: DebtInvoice,
    line: BilledLine,
    options: PaymentStart,
  ): Observable<unknown> {
    const customer = this.customerService.selectedCustomer.current;
    if (!customer) return EMPTY;
    const address$ = this.paymentPages
      .getWebView(singlePaymentRequest(product, customer, bill, line))
      .pipe(map(({ body }) => body?.responseData?.url));
    return this.open('Pago de recibo', address$, options);
  }

  /**
   * Waits for the address and opens it. Without one the bill may have been paid elsewhere, so all debts are loaded
   * again. A second tap does nothing. This is no work for `Once`: unlike an order, it ends when the page is left.
   */
  open(
    title: string,
    address$: Observable<string | undefined>,
    { limit = 20_000, failed }: PaymentStart = {},
  ): Observable<unknown> {
    if (this.isOpening) return EMPTY;
    this.isOpening = true;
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
      finalize(() => (this.isOpening = false)),
    );
    return this.cover(payment$, { opacity: SEE_THROUGH });
  }
}
