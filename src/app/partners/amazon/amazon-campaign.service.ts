import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map, Observable, throwError } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { recordReply } from '../../core/api/record-reply';
import { orFound } from '../../core/api/until-found';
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

/** Status of a reply of the campaign, with its data; the status is "" for every failure. */
export interface CampaignOutcome {
  status: string;
  data: NonNullable<AmazonCampaignReply['responseData']>;
}

/** Status of a line that has the video. */
const ACTIVE = 'ALREADY_AMAZON_ACTIVATED';
/** Error after a call without an answer: the line may have the video, or not. */
const UNSURE = new Error('The back end may have taken the request.');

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
  private readonly confirmation = new Once<string | CampaignOutcome>();
  /** Number of failures. After each one the offer is loaded again. */
  failures = 0;

  status(): Observable<CampaignOutcome> {
    return read(this.requests.serviceStatusBono(this.request())).pipe(map(outcomeOf));
  }

  /**
   * Accepts the terms, which subscribes the line. Returns the promotion of a line that was subscribed before; null when
   * the subscription still has to be confirmed.
   */
  subscribe(): Observable<AmazonPromo | null> {
    const request = this.request();
    return this.subscription.run(
      () =>
        // a second request does no harm: the back end only answers that the terms are accepted already
        answer(this.requests.serviceStatusTyC(request)).pipe(
          orFound({
            find: () => answer(this.requests.serviceStatusTyC(request)),
            lost: unsure,
          }),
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

  /** True when the terms are accepted for the selected line. */
  get isAccepted(): boolean {
    return !!this.resume.urlOf(this.request().mobileNumber);
  }

  /**
   * Confirms the subscription. Returns the address of the partner's page where the customer completes it, or the status
   * of a line that has the video already. Fails when no terms were accepted.
   */
  confirm(): Observable<string | CampaignOutcome> {
    const { documentType, documentNumber, mobileNumber } = this.request();
    const resumeUrl = this.resume.urlOf(mobileNumber);
    if (!resumeUrl) return throwError(() => new Error('No terms were accepted for this line.'));
    const body = { documentType, documentNumber, mobileNumber, resumeUrl };
    return this.confirmation.run(
      () =>
        answer(this.requests.serviceValBono(body)).pipe(
          orFound({ find: () => this.subscribed(), lost: unsure }),
          map((outcome) => {
            if (outcome.status === ACTIVE) return outcome;
            const { redirectionUrl = '' } = outcome.data;
            const isPage = /^https?:$/.test(schemeOf(redirectionUrl) ?? '');
            if (outcome.status !== 'SUCCESS_CONFIRMATION' || !isPage)
              throw new Error('No confirmation');
            return redirectionUrl;
          }),
        ),
      mobileNumber,
    );
  }

  /** Opens the error notice in place of the page. The next visit loads everything again. */
  fail(error?: unknown): void {
    this.failures++;
    if (!isHandled(error))
      this.replaceBy(error === UNSURE ? 'view-amazon-unsure' : 'view-amazon-ups');
  }

  /** Opens a page in place of this one; `page` is its address below the home. */
  replaceBy(page: string, queryParams?: object): void {
    void this.nav.navigateForward(`/intranet/summary/${page}`, { replaceUrl: true, queryParams });
  }

  private subscribed(): Observable<CampaignOutcome | undefined> {
    return this.status().pipe(map((outcome) => (outcome.status === ACTIVE ? outcome : undefined)));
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

const outcomeOf = (reply: AmazonCampaignReply | null): CampaignOutcome => ({
  status: (reply?.responseCode === 200 && reply.responseMessage) || '',
  data: reply?.responseData ?? {},
});

const read = (reply$: Reply): Observable<AmazonCampaignReply | null> =>
  reply$.pipe(
    map(({ body }) => body),
    recordReply({ numbers: ['responseCode'] }),
  );

/** Outcome of a call; undefined where the reply has no code. */
const answer = (reply$: Reply): Observable<CampaignOutcome | undefined> =>
  read(reply$).pipe(map((reply) => (reply?.responseCode ? outcomeOf(reply) : undefined)));

const unsure = (): never => {
  throw UNSURE;
};
