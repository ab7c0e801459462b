import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, map, Observable, takeUntil } from 'rxjs';
import { isHandled } from '../core/api/handled-error';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { buildDebtQueryRequest } from '../core/debts/debt-query';
import { SelectedProduct } from '../core/products/product-records';
import { ProductService } from '../core/products/product.service';
import { buildRestrictionRequest, RestrictionsReply } from '../core/restrictions/restrictions';
import { ValidationRequestsService } from '../core/restrictions/validation-requests.service';
import { coverBelowHeader } from '../core/spinner/below-header';
import { SEE_THROUGH } from '../core/spinner/external-spinner.service';
import { StartUpService } from '../core/start-up/start-up.service';
import { Commands } from './addresses';
import { RequestAnalyticsService } from './request-analytics.service';

/** Check before a request, and the pages to which its result leads. */
export interface RequestCheck {
  transactionType: string;
  /** True for requests about records and add-ons: only orders from the app can stop them. */
  isAboutRecords?: boolean;
  /** True when an overdue bill stops the request, too. */
  withDebts?: boolean;
  /** Text below the spinner, while the customer waits. */
  text?: string;
  next: (reply: RestrictionsReply, product: SelectedProduct) => Commands;
  failed: (product: SelectedProduct) => Commands;
  failedEvent?: string;
}

/** Checks whether a request may be made, and opens its form, or the page that says why not. */
@Injectable({ providedIn: 'root' })
export class RequestCheckService {
  private readonly router = inject(Router);
  private readonly startUp = inject(StartUpService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly cover = coverBelowHeader();
  private readonly leaves$ = this.router.events.pipe(
    filter((event) => event instanceof NavigationStart),
  );

  check(row: RequestCheck): void {
    if (this.router.currentNavigation()) return; // the second of two taps: the next page is opening already
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    if (!product || !customer) return this.startUp.open();
    const reply$ = this.ask(row, product, customer);
    this.cover(reply$, { text: row.text ?? '', opacity: SEE_THROUGH })
      .pipe(
        map((reply) => row.next(reply, product)),
        takeUntil(this.leaves$), // a customer who has opened another page stays there
      )
      .subscribe({
        next: (target) => void this.router.navigate([...target]),
        error: (error: unknown) => {
          if (isHandled(error)) return;
          if (row.failedEvent) this.analytics.log(row.failedEvent);
          void this.router.navigate([...row.failed(product)]);
        },
      });
  }

  private ask(
    { transactionType, isAboutRecords, withDebts }: RequestCheck,
    product: SelectedProduct,
    customer: CustomerModel,
  ): Observable<RestrictionsReply> {
    const request = buildRestrictionRequest(product, customer, transactionType, isAboutRecords);
    const reply$: Observable<RestrictionsReply | null> = withDebts
      ? this.validationRequests.validateDebtAndRestrictionAzure(
          request,
          buildDebtQueryRequest(product, customer),
        )
      : this.validationRequests.validateAzureRestrictions(request);
    return reply$.pipe(
      map((reply) => {
        if (!reply) throw new Error('The reply is empty.');
        return reply;
      }),
    );
  }
}
