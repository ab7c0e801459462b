import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, OperatorFunction, switchMap, tap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerService } from '../../../core/customer/customer.service';
import { inLima } from '../../../core/dates';
import { buildDebtQueryRequest } from '../../../core/debts/debt-query';
import { whilePicked } from '../../../core/last-pick';
import { SelectedProduct } from '../../../core/products/product-records';
import { isSameProduct, ProductService } from '../../../core/products/product.service';
import { describeFailedCheck } from '../../../core/restrictions/failed-check';
import {
  buildRestrictionRequest,
  mapRestrictionResult,
  RestrictionsReply,
} from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { CatalogueService } from '../../../orders/catalogue/catalogue.service';
import { hasPrice } from '../../../orders/catalogue/has-price';
import { ExternalService } from '../../../orders/external.service';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';
import { PreSaleFailure, PreSaleService } from '../../../orders/pre-sale/pre-sale.service';
import { buildProductHeaderRequest } from '../../../orders/product-header-request';
import {
  RetrievedSale,
  RetrieveSalesService,
} from '../../../orders/sales-search/retrieve-sales.service';
import { detail, isFree, offerTexts, serviceNameOf } from '../offer-texts';
import { hasAddOnOrder, streamingSales } from '../sale-in-flight';
import { ADD_ON_ORDER, FoundOffers, StreamingOffer } from '../streaming-offer';
import { getSvaExternalsRequest } from './streaming-query';

export type StreamingStep = 'check' | 'sales' | 'start' | 'availability' | 'plan' | 'catalogue';

/** Failure of a request in the search for offers, with the name of its step. */
export class StreamingFailure extends Error {
  override readonly name = 'StreamingFailure';

  constructor(
    readonly step: StreamingStep,
    override readonly cause: unknown,
  ) {
    super(
      step === 'check' && cause instanceof HttpErrorResponse
        ? describeFailedCheck(cause)
        : `The search for streaming offers has failed: ${step}`,
    );
  }
}

/** Turns a failure into a `StreamingFailure` of this step, unless the customer has been told already. */
const failsAs = <T>(name: StreamingStep): OperatorFunction<T, T> =>
  catchError((error: unknown) => {
    const isKnown = isHandled(error) || error instanceof StreamingFailure;
    throw isKnown ? error : new StreamingFailure(name, error);
  });

/** Finds out whether a line may buy the streaming service, and which offers there are for it. */
@Injectable({ providedIn: 'root' })
export class StreamingOffersService {
  private readonly validation = inject(ValidationRequestsService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly externalService = inject(ExternalService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  /** Result of the last search for sales. */
  private known: Omit<FoundOffers, 'offers'> = { at: 0, sales: [] };

  /** Reason why the line cannot buy now, as the stoppers' page names it; empty when it can. */
  check(): Observable<string> {
    return defer(() => this.restrictions()).pipe(
      failsAs('check'),
      switchMap((found) => {
        const { deuda, pendingType, pendingTypeDesc } = mapRestrictionResult(found);
        const stopper = deuda || pendingType > 0 ? pendingTypeDesc : '';
        const [order] = found.orders ?? [];
        // the order under way may be the streaming service itself: the sales show whether it is
        const isAddOn = order?.typeDesc === ADD_ON_ORDER;
        if (stopper && !isAddOn) return of(stopper);
        return this.recentSales(!isAddOn).pipe(
          map((sales) => {
            const line = this.productService.selectedProduct.current!;
            const code = isAddOn ? order.uniqueCode : undefined;
            if (isAddOn && !hasAddOnOrder(sales, line, code)) return stopper;
            this.known = { ...this.known, sales: streamingSales(sales, line, code) };
            return '';
          }),
        );
      }),
      whilePicked(this.productService.picked$),
    );
  }

  /** Sales since yesterday. With `isStrict` it fails when the answer cannot be read, otherwise it returns no sales. */
  recentSales(isStrict = true): Observable<RetrievedSale[]> {
    const at = Date.now();
    const yesterday = inLima();
    yesterday.setDate(yesterday.getDate() - 1);
    yesterday.setHours(0, 0, 0, 0);
    return this.sales.salesSince(yesterday, isStrict).pipe(
      tap((sales) => (this.known = { at, sales: streamingSales(sales, this.product) })),
      failsAs('sales'),
    );
  }

  /**
   * Offers for the line. `available` is called when the line can have the service, before the prices are known.
   */
  search(
    profile: 'streaming' | 'streamingLink' | 'streamingBenefit',
    available: () => void = () => undefined,
  ): Observable<StreamingOffer[]> {
    const { known } = this;
    return this.preSale.run(profile).pipe(
      catchError((error: unknown) => {
        if (!(error instanceof PreSaleFailure)) throw error;
        const failed = error.step === 'availability' ? 'availability' : 'start';
        throw new StreamingFailure(failed, error.cause);
      }),
      tap(available),
      switchMap(({ results }) =>
        (profile === 'streaming' ? this.withPlan() : of(this.product)).pipe(
          switchMap((product) => this.offers(product, results)),
        ),
      ),
      map((offers) => {
        const found = { ...known, offers };
        return offers
          .filter((offer) => isFree(offer) || hasPrice(offer))
          .map((offer) =>
            Object.assign(offer, {
              boName: serviceNameOf(offer),
              typeOffer: detail(offer, 'streamingSpecificType'),
              isBenefits: isFree(offer),
              found,
              ...offerTexts(offer),
            }),
          );
      }),
      whilePicked(this.productService.picked$),
    );
  }

  private get product(): SelectedProduct {
    return this.productService.selectedProduct.current!;
  }

  private restrictions(): Observable<RestrictionsReply> {
    const { product } = this;
    const customer = this.customerService.selectedCustomer.current!;
    const request = buildRestrictionRequest(product, customer, 'otherSva');
    return product.isNewDischarge // a new line has no bills yet
      ? this.validation
          .validateAzureRestrictions(request)
          .pipe(map(({ orders }) => ({ orders, overdueReceipts: 0 })))
      : this.validation.validateDebtAndRestrictionAzure(
          request,
          buildDebtQueryRequest(product, customer),
        );
  }

  private offers(product: SelectedProduct, results: PreSaleResults): Observable<CatalogueOffer[]> {
    return defer(() => {
      const customer = this.customerService.selectedCustomer.current!;
      return this.catalogue.ask(getSvaExternalsRequest({ product, customer, results }));
    }).pipe(
      map(({ offerList }) => offerList),
      failsAs('catalogue'),
    );
  }

  /** The product with its plan, which the catalogue needs and some inventories do not name. */
  private withPlan(): Observable<SelectedProduct> {
    const { product } = this;
    if (product.values?.productOfferingId) return of(product);
    const number = product.subProducts?.[0]?.publicId ?? '';
    return this.externalService.getOrderServiceID(buildProductHeaderRequest(number)).pipe(
      map(({ body }) => {
        const { id, name } =
          body?.RetrieveProductHeaderResponse_data?.productHeader?._productOffering ?? {};
        if (!id) throw new Error('The reply does not name the plan.');
        return this.keepPlan({ productOfferingId: id, name });
      }),
      failsAs('plan'),
    );
  }

  private keepPlan(plan: { productOfferingId: string; name?: string }): SelectedProduct {
    const { contractedProducts } = this.productService;
    const { product } = this;
    contractedProducts.store(
      (contractedProducts.current ?? []).map((held) =>
        isSameProduct(held, product) ? { ...held, values: { ...held.values, ...plan } } : held,
      ),
    );
    this.productService.updateSelectedProduct(product, { values: { ...product.values, ...plan } });
    return this.product;
  }
}
