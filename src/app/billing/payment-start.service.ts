import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, finalize, Observable, switchMap, timeout } from 'rxjs';
import { ObservabilityService } from '../core/analytics/observability.service';
import { SwrveService } from '../core/analytics/swrve.service';
import { MainRoutes } from '../core/constants/main-routes';
import { whilePicked } from '../core/last-pick';
import { HostedPageService } from '../core/links/hosted-page.service';
import { ProductService } from '../core/products/product.service';
import { ExternalSpinnerService } from '../core/spinner/external-spinner.service';
import { Phone } from '../platform/phone';
import { belowHeader } from './below-header';

/** The way from chosen bills to the operator's payment page. */
@Injectable({ providedIn: 'root' })
export class PaymentStartService {
  private readonly phone = inject(Phone);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly productService = inject(ProductService);
  private readonly swrveService = inject(SwrveService);
  private readonly observabilityService = inject(ObservabilityService);

  /**
   * Waits for the address, 20 seconds at most, and opens it. The payment page takes the spinner away;
   * without an address the customer stays, and can try again.
   */
  open(title: string, address$: Observable<string | undefined>): Observable<unknown> {
    let isOpened = false;
    this.spinner.showExternalSpinner$(belowHeader(this.phone));
    return address$.pipe(
      timeout(20_000),
      whilePicked(this.productService.picked$),
      filter((url) => !!url),
      switchMap((url) => {
        isOpened = true;
        this.swrveService.event('flujo_pagos');
        return this.hostedPage.open(`/${MainRoutes.home}/payment/true`, { title, url: url! });
      }),
      catchError(() => EMPTY),
      finalize(() => {
        if (!isOpened) this.spinner.hideExternalSpinner$();
      }),
    );
  }
}
