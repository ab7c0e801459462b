import { inject, Injectable } from '@angular/core';
import { catchError, defer, from, map, Observable, of, switchMap, tap, throwError } from 'rxjs';
import { isNoRecord } from '../../core/api/no-record';
import { recordBody } from '../../core/api/record-reply';
import { orFound } from '../../core/api/until-found';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ActivationLinkService } from './activation-link.service';
import { DisneyService } from './disney.service';
import {
  Benefit,
  benefitOf,
  partnerLine,
  partnerPage,
  subscribeRequest,
  subscriberInfoRequest,
} from './subscriber-info';

/** A home, with the number by which the partner knows it. */
interface PartnerLine {
  product: SelectedProduct;
  customer: CustomerModel;
  msisdn: string;
}

/** Tells the status of the selected home's partner video, and subscribes to it. */
@Injectable({ providedIn: 'root' })
export class BenefitService {
  private readonly disneyService = inject(DisneyService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly links = inject(ActivationLinkService);
  private readonly subscription = new Once<Benefit>();
  /** Line whose offer the customer has taken, while the identity check runs. */
  private checkedFor?: string;

  /** Status of the video. Fails without a request when the line has no such offer. */
  status(): Observable<Benefit> {
    return this.ask(this.line());
  }

  subscribe(email?: string): Observable<Benefit> {
    const line = this.line();
    if (!line) return throwError(() => new Error('The line has no such offer.'));
    const { product, customer, msisdn } = line;
    return this.subscription.run(
      () =>
        this.disneyService
          .subscribeApplication(subscribeRequest(product, customer, msisdn, email))
          .pipe(
            map(({ body }): Benefit | undefined => {
              if (!body) return undefined;
              const link = partnerPage(body.redirectLink);
              void this.links.keep(msisdn, link);
              return { state: 'pending', link };
            }),
            orFound<Benefit>({
              find: () => this.subscribed(line),
              lost: () => ({ state: 'unsure' }),
            }),
            tap(() => this.productService.forgetAnswers()),
          ),
      msisdn,
    );
  }

  awaitCheck(): void {
    this.checkedFor = this.line()?.msisdn;
  }

  /**
   * True when the customer has just passed the identity check for this line. Otherwise the page was opened by its
   * address, which must not subscribe the line.
   */
  wasChecked(): boolean {
    const line = this.checkedFor;
    this.checkedFor = undefined;
    return !!line && line === this.line()?.msisdn;
  }

  private ask(line: PartnerLine | null): Observable<Benefit> {
    return defer(() => {
      if (!line) throw new Error('The line has no such offer.');
      const { product, msisdn } = line;
      return this.disneyService.getSuscriberInfo(subscriberInfoRequest(product, msisdn)).pipe(
        recordBody(),
        map(({ body }) => benefitOf(body)),
        switchMap((benefit) =>
          benefit.state === 'pending' && !benefit.link
            ? from(this.links.recall(msisdn)).pipe(map((link) => ({ ...benefit, link })))
            : of(benefit),
        ),
        catchError((error: unknown) => {
          if (isNoRecord(error)) return of({ state: 'new' as const });
          throw error;
        }),
      );
    });
  }

  private subscribed(line: PartnerLine): Observable<Benefit | undefined> {
    return this.ask(line).pipe(
      map((benefit) => (['pending', 'active'].includes(benefit.state) ? benefit : undefined)),
    );
  }

  private line(): PartnerLine | null {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    const msisdn = product?.ott?.length && customer ? partnerLine(product, customer) : null;
    return product && customer && msisdn ? { product, customer, msisdn } : null;
  }
}
