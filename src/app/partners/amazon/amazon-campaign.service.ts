import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map, Observable, throwError } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { recordReply } from '../../core/api/record-reply';
import { CustomerService } from '../../core/customer/customer.service';
import { schemeOf } from '../../core/links/link-opener.service';
import { Once } from '../../core/once';
import { ProductService } from '../../core/products/product.service';
import {
  AmazonCampaignReply,
  AmazonCampaignRequest,
  AmazonPromo,
  campaignLine,
} from './amazon-campaign';
import { AmazonRequestsService } from './amazon-requests.service';
import { AmazonResumeService } from './amazon-resume.service';

/** How a call has ended, with what came for it; "" for everything that is a failure. */
export interface CampaignOutcome {
  status: string;
  data: NonNullable<AmazonCampaignReply['responseData']>;
}

type Reply = Observable<HttpResponse<AmazonCampaignReply | null>>;

/** The steps of the partner's campaign, for the selected product. */
@Injectable({ providedIn: 'root' })
export class AmazonCampaignService {
  private readonly requests = inject(AmazonRequestsService);
  private readonly resume = inject(AmazonResumeService);
  private readonly nav = inject(NavController);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly subscription = new Once<AmazonPromo | null>();
  private readonly confirmation = new Once<string>();
  private failures = 0;

  /** Tells one visit from another: a failure, or another line, begins a new one. */
  get visit(): string {
    return `${this.failures} ${this.request().mobileNumber}`;
  }

  status(): Observable<CampaignOutcome> {
    return outcome(this.requests.serviceStatusBono(this.request()));
  }

  /**
   * The terms are accepted. Gives nothing while the subscription waits for its confirmation, or what the
   * line has already.
   */
  subscribe(): Observable<AmazonPromo | null> {
    const request = this.request();
    return this.subscription.run(
      () =>
        outcome(this.requests.serviceStatusTyC(request)).pipe(
          map(({ status, data: { resumeUrl, amazonPromo } }) => {
            if (status === 'SUBSCRIPTION_ALREADY_PRESENT' && amazonPromo) return amazonPromo;
            if (status !== 'SUCCESS_SUBSCRIPTION' || !resumeUrl) throw new Error('No subscription');
            this.resume.keep(resumeUrl, request.mobileNumber);
            return null;
          }),
        ),
      request.mobileNumber,
    );
  }

  /** Of the selected line. */
  get isAccepted(): boolean {
    return !!this.resume.urlOf(this.request().mobileNumber);
  }

  /** Gives the page of the partner on which the customer ends it. Fails where no terms were accepted. */
  confirm(): Observable<string> {
    const { documentType, documentNumber, mobileNumber } = this.request();
    const resumeUrl = this.resume.urlOf(mobileNumber);
    if (!resumeUrl) return throwError(() => new Error('No terms were accepted for this line.'));
    const body = { documentType, documentNumber, mobileNumber, resumeUrl };
    return this.confirmation.run(
      () =>
        outcome(this.requests.serviceValBono(body)).pipe(
          map(({ status, data: { redirectionUrl = '' } }) => {
            const isPage = /^https?:$/.test(schemeOf(redirectionUrl) ?? '');
            if (status !== 'SUCCESS_CONFIRMATION' || !isPage) throw new Error('No confirmation');
            return redirectionUrl;
          }),
        ),
      mobileNumber,
    );
  }

  /** The error notice, in place of the page. From there everything is asked for anew. */
  fail(error?: unknown): void {
    this.failures++;
    if (!isHandled(error)) this.replaceBy('view-amazon-ups');
  }

  /** `page` lies below the home. */
  replaceBy(page: string, queryParams?: object): void {
    void this.nav.navigateForward(`/intranet/summary/${page}`, { replaceUrl: true, queryParams });
  }

  private request(): AmazonCampaignRequest {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    return {
      documentType: customer?.documentType ?? '',
      documentNumber: String(customer?.documentNumber ?? ''),
      mobileNumber: product ? campaignLine(product) : '',
      productId: product?.productID ?? 0,
    };
  }
}

const outcome = (reply$: Reply): Observable<CampaignOutcome> =>
  reply$.pipe(
    map(({ body }) => body),
    recordReply(),
    map((reply) => ({
      status: (reply?.responseCode === 200 && reply.responseMessage) || '',
      data: reply?.responseData ?? {},
    })),
  );
