import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  combineLatest,
  defer,
  EMPTY,
  first,
  forkJoin,
  map,
  Observable,
  of,
  OperatorFunction,
  startWith,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { ObservabilityService } from '../../../core/analytics/observability.service';
import { catchUnhandled } from '../../../core/api/catch-unhandled';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerModel } from '../../../core/customer/customer.service';
import { buildDebtQueryRequest } from '../../../core/debts/debt-query';
import { Allowance, BalancesService, planGigabytes } from '../../../core/products/balances.service';
import { SelectedProduct } from '../../../core/products/product-records';
import {
  buildRestrictionRequest,
  isBlocked,
  mapRestrictionResult,
  RestrictionsReply,
} from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { billingCycleStart } from '../../../orders/after-sale/billing-dates';
import { mobileQuery } from '../../../orders/catalogue/catalogue-query';
import { CatalogueService } from '../../../orders/catalogue/catalogue.service';
import { ExternalService } from '../../../orders/external.service';
import {
  RetrievedSale,
  RetrieveSalesService,
} from '../../../orders/sales-search/retrieve-sales.service';
import { MobilePlanEventsService } from '../../parts/mobile-plan-events.service';
import { StopperInfo, StopperReason } from '../../stoppers/stopper.service';
import { MobileOffer } from '../mobile-offer';
import { saleMoment } from '../moment-text';
import { PlanChangeSettingsService } from './plan-change-settings.service';
import { getSimpleName } from './plan-name';
import { priceOf, shapeOffers, shapeRestrictedOffer } from './shape-offers';

/** "acotada" when the catalogue does not answer, so that only one plan shows. */
export type TypeOffer = 'elegible' | 'acotada';

export interface FoundPlans {
  offers: readonly MobileOffer[];
  typeOffer: TypeOffer;
  /** Data of the plan that the line has, where they are known. */
  gigabytes?: number;
}

/** The plans that a line can have, or why it can have none now. */
export type MobilePlans =
  ({ as: 'offers' } & FoundPlans) | { as: 'stopped'; reason: StopperReason; info: StopperInfo };

/** Milliseconds to wait for the data of the line's plan. */
const PATIENCE = 5000;

/** A request that has failed before the plans could show. */
class PlansFailure extends Error {
  override readonly name = 'PlansFailure';

  constructor(
    readonly code: string,
    readonly description: string,
    readonly detail: string,
    override readonly cause: unknown,
  ) {
    super(description);
  }
}

/** Failures by a part of the request's URL: code, description, name in monitoring. Any other is a fault of the app. */
const FAILURES = [
  ['/getinvoices', 'GICM-0001', 'Error servicio de consulta de deuda', 'capl getinvoices'],
  ['/consultdebts', 'GICM-0001', 'Error servicio de consulta de deuda', 'capl getinvoices'],
  ['/restrictions', 'POMCM-0001', 'Error servicio orden en vuelo', 'capl restrictions'],
  ['offercatalogqost', 'MOCM-0001', 'Error servicio motor ofertas', 'capl offercatalogqost'],
  ['supportconvergent', 'KL-0001', 'Error servicio key list', 'keylist supportconvergent'],
] as const;

const stopped = (reason: StopperReason, info: StopperInfo): MobilePlans => ({
  as: 'stopped',
  reason,
  info,
});
const error = (code: string, desc: string, err: unknown) =>
  stopped('error', { code, desc, err, step: '1' });
const messageOf = (cause: unknown, otherwise: string) =>
  (cause as Partial<Error> | null)?.message || otherwise;

/** Finds out whether the plan of a line may change, and which plans the line can have. */
@Injectable({ providedIn: 'root' })
export class MobilePlansService {
  private readonly balances = inject(BalancesService);
  private readonly externalService = inject(ExternalService);
  private readonly catalogueService = inject(CatalogueService);
  private readonly retrieveSales = inject(RetrieveSalesService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly settings = inject(PlanChangeSettingsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly events = inject(MobilePlanEventsService);

  /**
   * Loads the plans; emits nothing when the customer already sees an error. `isAgain` means that the customer has seen
   * the restricted plan and wants the others, so a failure opens an error page.
   */
  load(line: SelectedProduct, customer: CustomerModel, isAgain = false): Observable<MobilePlans> {
    return this.soldInThisCycle(line).pipe(
      switchMap((sale) => (sale ? of(stopperOf(sale)) : this.eligible(line, customer))),
      catchError((cause: unknown) => {
        if (isHandled(cause)) return EMPTY;
        const failure = cause as PlansFailure;
        this.observabilityService.recordError(failure.cause);
        if (isAgain)
          return of(
            failure.code
              ? error(failure.code, failure.description, failure.cause)
              : error('RS-001', 'error consulta retriveSale', failure.cause),
          );
        this.reportFailure(customer, line, failure);
        return this.restricted(line);
      }),
    );
  }

  reportFailure(
    customer: CustomerModel,
    line: SelectedProduct,
    { code, description, detail }: Pick<PlansFailure, 'code' | 'description' | 'detail'>,
  ): void {
    this.events.setFirebaseDimensions(customer, line, 'generic_error', {
      flow: 'capl movil | error-service',
      step: '1',
      error_descripcion: description.slice(0, 100),
      codigo_error: code,
      error_detalle: detail.slice(0, 100),
    });
  }

  /** Finds a plan change that was sold in this billing cycle, which allows only one. */
  private soldInThisCycle(line: SelectedProduct): Observable<RetrievedSale | undefined> {
    return defer(() =>
      this.retrieveSales.salesSince(billingCycleStart(line.values?.cycleBilling || 1)),
    ).pipe(
      this.measured('capl sales'),
      map((sales) => sales.find((sale) => isPlanChangeOf(sale, line))),
      catchUnhandled((cause) => {
        const description = 'Error servicio retrieve sales';
        const detail = messageOf(cause, description);
        throw new PlansFailure('', description, detail, cause);
      }),
    );
  }

  private eligible(line: SelectedProduct, customer: CustomerModel): Observable<MobilePlans> {
    const start = performance.now();
    const price = priceOf(line);
    const offers$ = forkJoin([
      this.catalogueService.ask(mobileQuery(line, price)),
      this.gigabytes(line),
      this.settings.load(),
    ]).pipe(
      map(([{ offerList }, gigabytes]): MobilePlans => {
        const offers = shapeOffers(offerList, { price, gigabytes }).map((offer) => {
          const social = this.settings.getSocialHours(offer.moreDetails?.cantidadInternet);
          return social.netflix ? { ...offer, social } : offer;
        });
        return { as: 'offers', offers, typeOffer: 'elegible', gigabytes };
      }),
    );
    const restrictions$ = this.validationRequests.validateDebtAndRestrictionAzure(
      buildRestrictionRequest(line, customer, 'MIGRATION'),
      buildDebtQueryRequest(line, customer),
    );
    // an order under way or a debt counts at once: when the catalogue fails later, no plan is offered
    return combineLatest([offers$.pipe(startWith(null)), restrictions$]).pipe(
      map(([offers, reply]) => (isBlocked(reply) ? blockedBy(reply) : offers)),
      first(Boolean),
      tap(() =>
        this.observabilityService.registerPageAction(
          'capl offercatalogqost sugerida restriccion',
          performance.now() - start,
        ),
      ),
      catchUnhandled((cause) => {
        throw this.failureOf(cause, performance.now() - start);
      }),
    );
  }

  /** Gigabytes of the line's plan; 0 when they cannot be loaded in time: the plans can show without them. */
  private gigabytes(line: SelectedProduct): Observable<number> {
    return this.balances.load<Allowance>(line).pipe(
      map(({ balances = [] }) => planGigabytes(balances)),
      timeout(PATIENCE),
      catchError(() => of(0)),
    );
  }

  private restricted(line: SelectedProduct): Observable<MobilePlans> {
    const asked = {
      amount: line.totalPriceWithTax ?? 0,
      productType: line.productType ?? '',
      typeOfRent: 'R',
      status: true,
      name: line.values?.name ?? '',
    };
    return this.externalService.AcotadaOfferCaplMobile(asked).pipe(
      this.measured('capl acotada contingent'),
      map((reply): MobilePlans => {
        const offers = reply?.offers ?? [];
        return offers.length === 1 && Number(offers[0].amount) > 0
          ? { as: 'offers', offers: [shapeRestrictedOffer(offers[0], line)], typeOffer: 'acotada' }
          : error('MOAC-0002', 'oferta acotada plan maximo', { message: 'acotada sin ofertas' });
      }),
      catchError((cause: unknown) => {
        if (isHandled(cause)) return EMPTY;
        this.observabilityService.recordError(cause);
        return of(error('MOAC-001', 'Error consulta oferta acotada', cause));
      }),
    );
  }

  private failureOf(cause: unknown, time: number): PlansFailure {
    const url = cause instanceof HttpErrorResponse ? (cause.url ?? '') : '';
    const [, code, description, action] = FAILURES.findLast(([part]) => url.includes(part)) ?? [];
    if (action) this.observabilityService.registerPageAction(action, time, cause);
    return new PlansFailure(
      code ?? 'LGCM-0002',
      description ?? 'Error de lógica',
      messageOf(cause, 'error servicio previos a ofertas'),
      cause,
    );
  }

  private measured<T>(name: string): OperatorFunction<T, T> {
    return (source$) =>
      defer(() => {
        const start = performance.now();
        const report = (cause?: unknown) =>
          this.observabilityService.registerPageAction(name, performance.now() - start, cause);
        return source$.pipe(tap({ next: () => report(), error: report }));
      });
  }
}

function blockedBy(reply: RestrictionsReply): MobilePlans {
  return stopped(mapRestrictionResult(reply).pendingTypeDesc as StopperReason, reply);
}

function isPlanChangeOf({ commercialOperation }: RetrievedSale, line: SelectedProduct): boolean {
  const { name, product } = commercialOperation?.[0] ?? {};
  return (
    name?.trim().toUpperCase() === 'CAMBIO DE PLAN' &&
    product?.productType === 'mobile' &&
    product.publicId === line.identifier
  );
}

function stopperOf({ id, creationDate, productOffering }: RetrievedSale): MobilePlans {
  const planName = getSimpleName(productOffering?.productOfferingPrice?.[0]?.name);
  return stopped('pending_migracion_cycle', {
    orders: [{ type: 3, uniqueCode: id, requestDate: saleMoment(creationDate), planName }],
  });
}
