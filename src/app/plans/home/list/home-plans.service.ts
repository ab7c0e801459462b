import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, Observable, of, switchMap, tap } from 'rxjs';
import { ObservabilityService } from '../../../core/analytics/observability.service';
import { isHandled } from '../../../core/api/handled-error';
import { isRefusal } from '../../../core/api/unanswered';
import { CustomerService } from '../../../core/customer/customer.service';
import { buildDebtQueryRequest } from '../../../core/debts/debt-query';
import { whilePicked } from '../../../core/last-pick';
import { Once } from '../../../core/once';
import { ProductService } from '../../../core/products/product.service';
import {
  buildRestrictionRequest,
  isBlocked,
  mapRestrictionResult,
  OrderDebtValidation,
} from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { StorageService } from '../../../core/storage/storage.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { bundleQuery, homeQuery } from '../../../orders/catalogue/catalogue-query';
import { Catalogue, CatalogueService } from '../../../orders/catalogue/catalogue.service';
import { hasPlanPrice } from '../../../orders/catalogue/has-price';
import { OfferCatalogueRequest } from '../../../orders/catalogue/offer-catalogue-request';
import { shapePlan } from '../../../orders/catalogue/shape-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { ExternalService } from '../../../orders/external.service';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';
import {
  PreSaleFailure,
  PreSaleRun,
  PreSaleService,
} from '../../../orders/pre-sale/pre-sale.service';
import { getRequestUpdateAddressID } from '../../../orders/sale-requests';
import { getShortName } from '../../parts/plan-descriptions';
import { FallenServicesService } from '../fallen-services.service';
import { noteVrelta } from '../offer-texts';
import { keyOfferMap, mergeOffers } from './segments';

/** Plans that a home can change to, and whether it may do so now. */
export interface HomePlans {
  offers: CatalogueOffer[];
  verdict: OrderDebtValidation;
  /** True when an order in flight or an overdue bill prevents the plan change. */
  isBlocked: boolean;
  /** Results of the pre-sale for these offers. After another pre-sale the offers are out of date. */
  results: PreSaleResults;
  /** Emits false when the operator refuses the found address for the home's site. The answer may come late, or never. */
  siteUpdated$: Observable<boolean>;
}

/**
 * The app could not build the request for the catalogue. Monitoring knows this failure already; no back end has failed.
 */
class UnbuiltRequest extends PreSaleFailure {}

/** Loads the plans that the selected home, or bundle, can change to. */
@Injectable({ providedIn: 'root' })
export class HomePlansService {
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly validation = inject(ValidationRequestsService);
  private readonly externalService = inject(ExternalService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly observability = inject(ObservabilityService);
  private readonly storage = inject(StorageService);
  private readonly fallen = inject(FallenServicesService);
  private readonly siteUpdate = new Once<boolean>();

  /**
   * Loads the plans. It fails with a `PreSaleFailure` when the catalogue was not asked yet. Failures are reported here.
   */
  load(profile: 'store' | 'bundlePlans', openedAt: Date): Observable<HomePlans> {
    const isBundle = profile === 'bundlePlans';
    return this.preSale.run(profile, { openedAt }).pipe(
      switchMap((run) => this.ask(run, isBundle)),
      whilePicked(this.productService.picked$),
      catchError((error: unknown) => {
        if (!isHandled(error) && !(error instanceof UnbuiltRequest))
          this.fallen.report(urlOf(error), isBundle);
        throw error;
      }),
    );
  }

  private ask(run: PreSaleRun, isBundle: boolean): Observable<HomePlans> {
    return defer(() => {
      const requests = this.requests(run.results, isBundle);
      const start = performance.now();
      const report = (error?: unknown) => {
        if (error && !isHandled(error)) this.observability.recordError(error);
        this.observability.registerPageAction(
          'Consulta servicio ofertas y restrictions',
          performance.now() - start,
          error,
        );
      };
      const product = this.productService.selectedProduct.current!;
      const customer = this.customerService.selectedCustomer.current!;
      return forkJoin([
        this.catalogue.ask(requests.engine),
        requests.database ? this.catalogue.ask(requests.database) : of(null),
        this.validation.validateDebtAndRestrictionAzure(
          buildRestrictionRequest(product, customer, 'MIGRATION'),
          buildDebtQueryRequest(product, customer),
        ),
      ]).pipe(
        tap({ next: () => report(), error: report }),
        map(([engine, database, restrictions]) => ({
          offers: this.listOffers(engine, database),
          verdict: mapRestrictionResult(restrictions),
          isBlocked: isBlocked(restrictions),
          results: run.results,
          siteUpdated$: this.updateSite(run, isBundle),
        })),
      );
    });
  }

  private requests(
    results: PreSaleResults,
    isBundle: boolean,
  ): { engine: OfferCatalogueRequest; database?: OfferCatalogueRequest } {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current!;
    const start = performance.now();
    const id = results.responseServiceAvailability?.id ?? '';
    noteVrelta(this.storage, id.includes('VRL'));
    try {
      const question = { product, customer, results };
      if (isBundle) return { engine: bundleQuery(question) };
      return {
        engine: homeQuery(question),
        database: homeQuery(question, {
          additionalData: [{ key: 'SOURCE_CATALOG', value: 'appDatabase' }],
        }),
      };
    } catch (error) {
      // counts as a failure of the pre-sale, because the catalogue was not asked yet
      if (isBundle) throw new PreSaleFailure('availability', error);
      this.observability.recordError(error);
      this.observability.registerPageAction(
        'Preparacion de datos servicio offer',
        performance.now() - start,
        error,
      );
      throw new UnbuiltRequest('availability', error);
    }
  }

  private listOffers(engine: Catalogue, database: Catalogue | null): CatalogueOffer[] {
    const product = this.productService.selectedProduct.current!;
    const offers = mergeOffers(
      engine.offerList.filter(hasPlanPrice).map((offer) => shapePlan(offer)),
      (database?.offerList ?? []).filter(hasPlanPrice).map((offer) => shapePlan(offer, 'db')),
    );
    for (const offer of offers) offer.keyOfferMap = keyOfferMap(offer);
    this.chosenOffers.setCurrentOffer({
      productName: getShortName(product.productID) || product.productName,
      productPrice: product.totalPriceWithTax,
    });
    return offers;
  }

  /** Stores the found address at the home's site when it lies in the zone of the fibre partner. */
  private updateSite(
    { results, foundAddress }: PreSaleRun,
    isBundle: boolean,
  ): Observable<boolean> {
    const place = this.productService.selectedProduct.current?.placeInstallID;
    const isInZone = results.responseServiceAvailability?.id?.startsWith('VRL');
    if (!isInZone || !foundAddress?.addressId || !place) return of(true);
    return this.siteUpdate.run(
      () =>
        this.externalService.updateAddressId(place, getRequestUpdateAddressID(foundAddress)).pipe(
          map(() => true),
          catchError((error: unknown) => {
            if (!isHandled(error)) this.fallen.report(urlOf(error), isBundle);
            return of(!isRefusal(error)); // without an answer it may be stored, and the next list stores it again
          }),
        ),
      place,
    );
  }
}

function urlOf(error: unknown): string {
  if (error instanceof PreSaleFailure) return error.url;
  return (error instanceof HttpErrorResponse && error.url) || '';
}
