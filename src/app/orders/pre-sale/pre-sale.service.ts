import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  forkJoin,
  map,
  Observable,
  of,
  OperatorFunction,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { whilePicked } from '../../core/last-pick';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { ServiceAvailability } from '../catalogue/service-availability';
import { ExternalService } from '../external.service';
import { getRequestSearchCustomer, getScoringRequest } from '../sale-requests';
import { FoundAddress, Site } from '../site-address';
import { PreSaleRecordService } from './pre-sale-record.service';
import { addressRequest, availabilityRequest } from './pre-sale-requests';
import { PreSaleResults } from './pre-sale-results';
import {
  PRE_SALE_PROFILES,
  PreSaleProfile,
  PreSaleProfileName,
  PreSaleStep,
  StartQuestion,
} from './profiles';

export interface PreSaleOptions {
  /** The address that the customer has confirmed for this product: the site is not asked for again. */
  site?: Site[] | null;
  /** Kind of place that the home is in, for a corrected address; otherwise the address itself says it. */
  townCenterType?: string;
  /** Time when the page came into view. The requests name this time. */
  openedAt?: Date;
}

/** Result of a run. */
export interface PreSaleRun {
  /** The stored record itself, where the profile keeps one. */
  results: PreSaleResults;
  townCenterType?: string;
  /** Address from the address search. The site may still have an older one. */
  foundAddress?: FoundAddress;
}

/** Says which step has failed, at which URL, and why. */
export class PreSaleFailure extends Error {
  override readonly name = 'PreSaleFailure';
  /** Empty where no request has failed. */
  readonly url: string;

  constructor(
    readonly step: PreSaleStep,
    override readonly cause: unknown,
  ) {
    super(`The pre-sale has failed: ${step}`);
    this.url = (cause instanceof HttpErrorResponse && cause.url) || '';
  }
}

const PAUSE = 500;

/**
 * Asks the questions that come before the offers: first for sale id, site, customer and score together, then for the
 * address, then for the services that the address can have. A run ends with its subscription, or when the customer
 * picks another product; later answers are dropped. It fails with a `PreSaleFailure`, or with an error about which the
 * customer already sees a page.
 */
@Injectable({ providedIn: 'root' })
export class PreSaleService {
  private readonly externalService = inject(ExternalService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly observability = inject(ObservabilityService);
  private readonly record = inject(PreSaleRecordService);

  run(name: PreSaleProfileName, options: PreSaleOptions = {}): Observable<PreSaleRun> {
    const profile: PreSaleProfile = PRE_SALE_PROFILES[name];
    const { openedAt = new Date() } = options;
    return defer(() => {
      const product = this.productService.selectedProduct.current;
      const customer = this.customerService.selectedCustomer.current;
      if (!product || !customer)
        throw new PreSaleFailure('start', new Error('No customer or no product is selected.'));
      return this.start(profile, product, customer, openedAt, options).pipe(
        switchMap((run) => this.validateAddress(profile, product, run)),
        switchMap((run) => this.checkAvailability(profile, product, run, openedAt)),
        map((run) => this.keep(profile, run)),
      );
    }).pipe(whilePicked(this.productService.picked$));
  }

  private start(
    profile: PreSaleProfile,
    product: SelectedProduct,
    customer: CustomerModel,
    openedAt: Date,
    { site, townCenterType: known }: PreSaleOptions,
  ): Observable<PreSaleRun> {
    const questions: Record<StartQuestion, () => Observable<unknown>> = {
      salesID: () =>
        this.externalService
          .getSalesID()
          .pipe(map((reply) => needed(reply?.uniqueCode, 'no sale id'))),
      siteAddress: () =>
        site ? of(site) : this.externalService.getSiteManagment(product.placeInstallID),
      customerInformation: () =>
        this.externalService
          .customerInformation(getRequestSearchCustomer(product, customer, openedAt))
          .pipe(map(({ body }) => needed(body, 'no customer'))),
      scoreInfo: () =>
        this.externalService
          .scoring(getScoringRequest(product, customer))
          .pipe(map(({ body }) => needed(body, 'no score'))),
    };
    return defer(() =>
      forkJoin(
        Object.fromEntries(profile.asks.map((question) => [question, questions[question]()])),
      ),
    ).pipe(
      map((answers) => {
        // a copy: the page on which the address was confirmed still shows what is emptied here
        const results = structuredClone({ siteAddress: site, ...answers }) as PreSaleResults;
        const address = needed(results.siteAddress?.[0]?.sites?.address, 'no address');
        const townCenterType = known ?? address.townCenterType;
        Object.assign(address, { townCenterName: '', townCenterCode: '' });
        if (profile.emptiesAreaType) address.areaType = '';
        return { results, townCenterType };
      }),
      this.step(profile, 'start'),
    );
  }

  private validateAddress(
    profile: PreSaleProfile,
    product: SelectedProduct,
    run: PreSaleRun,
  ): Observable<PreSaleRun> {
    const { address } = run.results.siteAddress![0].sites;
    if (profile.isValidated) return of({ ...run, foundAddress: address });
    if (!profile.validates || product.nilOrderId) return of(run);
    return this.externalService
      .geographicAddressValidation(addressRequest(address, profile.validates))
      .pipe(
        map(({ body }) => ({ ...run, foundAddress: body?.Addresses?.[0] })),
        this.step(profile, 'address'),
      );
  }

  private checkAvailability(
    profile: PreSaleProfile,
    product: SelectedProduct,
    run: PreSaleRun,
    openedAt: Date,
  ): Observable<PreSaleRun> {
    const { results, townCenterType, foundAddress } = run;
    const ask = () =>
      this.externalService.serviceAvailability(
        availabilityRequest({
          profile,
          product,
          salesID: results.salesID,
          date: openedAt,
          address: results.siteAddress![0].sites.address,
          townCenterType,
          addressID: foundAddress?.addressId,
        }),
      );
    return (profile.waits ? timer(PAUSE).pipe(switchMap(ask)) : defer(ask)).pipe(
      map(({ body }) => {
        // for a corrected address the answer may be empty: nothing is sold there yet
        const availability = profile.isValidated ? body : needed(body, 'no availability');
        results.responseServiceAvailability = withDefaults(availability, profile.areaDefaults);
        return run;
      }),
      this.step(profile, 'availability'),
    );
  }

  private keep({ keeps }: PreSaleProfile, run: PreSaleRun): PreSaleRun {
    if (!keeps.length) return run;
    const found: PreSaleResults = { ...run.results, townCenterType: run.townCenterType };
    const kept = Object.fromEntries(keeps.map((field) => [field, found[field]]));
    return { ...run, results: this.record.replace(kept) };
  }

  /** Tells monitoring how long a step took, and says which one has failed. */
  private step<T>({ reports }: PreSaleProfile, step: PreSaleStep): OperatorFunction<T, T> {
    const title = reports?.[step];
    return (source$) =>
      defer(() => {
        const start = performance.now();
        const report = (error?: unknown) =>
          title && this.observability.registerPageAction(title, performance.now() - start, error);
        return source$.pipe(
          tap(() => report()),
          catchError((error: unknown) => {
            if (isHandled(error)) throw error;
            this.observability.recordError(error);
            report(error);
            throw new PreSaleFailure(step, error);
          }),
        );
      });
  }
}

function needed<T>(value: T | null | undefined, what: string): T {
  if (!value) throw new Error(`The reply is not usable: ${what}.`);
  return value;
}

function withDefaults(
  availability: ServiceAvailability | null,
  defaults: PreSaleProfile['areaDefaults'],
): ServiceAvailability | null {
  if (!availability || !defaults) return availability;
  return {
    ...availability,
    commercialAreaId: availability.commercialAreaId || defaults.commercialAreaId,
    commercialAreaDescription:
      availability.commercialAreaDescription || defaults.commercialAreaDescription,
  };
}
