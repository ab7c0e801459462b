import { inject, Injectable } from '@angular/core';
import { forkJoin, from, map, Observable, of, switchMap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { catchUnhandled } from '../../core/api/catch-unhandled';
import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductWidgetsService } from '../../core/products/product-widgets.service';
import {
  buildRestrictionRequest,
  isBlocked,
  mapRestrictionResult,
  RestrictionsReply,
} from '../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../core/restrictions/validation-requests.service';
import { CatalogueService } from '../../orders/catalogue/catalogue.service';
import { ExternalService } from '../../orders/external.service';
import { CatalogueReply, ScoringReply } from '../../orders/sale-replies';
import { getScoringRequest } from '../../orders/sale-requests';
import { PlanChangeSettingsService } from '../mobile/offers/plan-change-settings.service';
import { PlanRequestsService } from '../plan-requests.service';
import { PrepaidList } from './chosen-plan.service';
import { ageInDays, minimumAge } from './exchange-switches';
import { PlanRecomendadoService } from './plan-recomendado.service';
import { CatalogDbPlan, joinPlans, PrepaidPlanCard } from './prepaid-plan';

/** The postpaid plans for a prepaid line, or why it can have none now. */
export type PostpaidPlans =
  | { as: 'plans'; type: PrepaidList; plans: PrepaidPlanCard[] }
  | { as: 'young'; days: number }
  | { as: 'ordered'; isPlanChange: boolean; code: string }
  | { as: 'debt'; reply: RestrictionsReply }
  | { as: 'failed'; description: 'Error orden en vuelo' | 'Error listado planes' };

/** Texts for the tag manager about an order in flight, by its type. */
const ORDERS: Readonly<Record<number, string>> = {
  1: 'has solicitado una suspension',
  2: 'has solicitado una baja',
  3: 'tienes un capl en proceso',
};

/** Finds out whether a prepaid line may become a postpaid one, and with which plans. */
@Injectable({ providedIn: 'root' })
export class PostpaidPlansService {
  private readonly analytics = inject(AnalyticsService);
  private readonly widgets = inject(ProductWidgetsService);
  private readonly externalService = inject(ExternalService);
  private readonly catalogueService = inject(CatalogueService);
  private readonly planRequests = inject(PlanRequestsService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly settings = inject(PlanChangeSettingsService);
  private readonly planRecomendado = inject(PlanRecomendadoService);

  /** Loads the plans. It fails only when the customer already sees an error. */
  load(line: SelectedProduct, customer: CustomerModel): Observable<PostpaidPlans> {
    return this.withSwitches(line).pipe(
      switchMap((known) => {
        const days = minimumAge(known);
        if (ageInDays(line.values?.startDate) < days) return of({ as: 'young', days } as const);
        return this.blocked(known, customer).pipe(
          switchMap((blocked) => (blocked ? of(blocked) : this.scored(known, customer))),
        );
      }),
    );
  }

  /** Asks for the score again when the catalogue opens, and loads the plans when there is a score. */
  loadScored(
    line: SelectedProduct,
    customer: CustomerModel,
  ): Observable<PostpaidPlans | 'no score' | 'failed'> {
    return this.externalService.scoring(getScoringRequest(line, customer)).pipe(
      map(({ body }) => body),
      switchMap((score) =>
        score?.idConsultaScoring ? this.suggested(line, score) : of('no score' as const),
      ),
      catchUnhandled(() => of('failed' as const)),
    );
  }

  /** Loads the line's cards with the switches: a link can open this page before the home has loaded them. */
  private withSwitches(line: SelectedProduct): Observable<SelectedProduct> {
    return this.widgets.ofSelected().pipe(catchUnhandled(() => of(line)));
  }

  private blocked(
    line: SelectedProduct,
    customer: CustomerModel,
  ): Observable<PostpaidPlans | null> {
    const start = performance.now();
    const request = buildRestrictionRequest(line, customer, 'MIGRATION');
    return this.validationRequests.validateAzureRestrictions(request).pipe(
      switchMap((reply) => {
        const seconds = String((performance.now() - start) / 1000);
        const step = 'orden en vuelo capl - regulatorio-movil tienda';
        const gtm = ['tiempo servicio', step, seconds] as const;
        return from(this.analytics.report({ product: line, gtm })).pipe(map(() => reply));
      }),
      map((reply): PostpaidPlans | null => {
        if (!isBlocked(reply)) return null;
        const [order] = reply.orders ?? [];
        if (!order) return { as: 'debt', reply };
        const label = ORDERS[Number(order.type)] ?? 'tienes pedido en proceso';
        const dimensions = { dimension5: line.productName };
        void this.analytics.report({ product: line, gtm: ['capl', 'aviso', label, dimensions] });
        const { pendingType, uniqueCode: code } = mapRestrictionResult(reply);
        return { as: 'ordered', isPlanChange: pendingType === 3, code };
      }),
      catchUnhandled(() => of({ as: 'failed', description: 'Error orden en vuelo' } as const)),
    );
  }

  private scored(line: SelectedProduct, customer: CustomerModel): Observable<PostpaidPlans> {
    return this.score(line, customer).pipe(
      switchMap((score) =>
        score && score.idConsultaScoring !== null
          ? this.suggested(line, score)
          : this.restricted(line),
      ),
    );
  }

  /** Asks for the score; null after a failure, as a line without a score still gets a few plans. */
  private score(line: SelectedProduct, customer: CustomerModel): Observable<ScoringReply | null> {
    return this.externalService.scoring(getScoringRequest(line, customer)).pipe(
      map(({ body }) => body),
      catchUnhandled(() => of(null)),
    );
  }

  private suggested(line: SelectedProduct, score: ScoringReply): Observable<PostpaidPlans> {
    return of(score).pipe(
      map(() => this.planRecomendado.getRequestCaplMobil(line, score)),
      switchMap((request) =>
        forkJoin([this.catalogueService.ask(request), this.database(line), this.settings.load()]),
      ),
      map(([reply, database]) => this.joined('sugerida', reply, database)),
      catchUnhandled(() => this.restricted(line)),
    );
  }

  private restricted(line: SelectedProduct): Observable<PostpaidPlans> {
    const request = this.planRecomendado.getRequestCaplMobilAcotada(line);
    return forkJoin([this.catalogueService.ask(request), this.database(line)]).pipe(
      map(([reply, database]) => this.joined('acotada', reply, database)),
      catchUnhandled(() => of({ as: 'failed', description: 'Error listado planes' } as const)),
    );
  }

  private database({ productID }: SelectedProduct): Observable<CatalogDbPlan[]> {
    return this.planRequests
      .getOfferMigration<CatalogDbPlan[] | null>(productID)
      .pipe(map((plans) => (Array.isArray(plans) ? plans.filter((plan) => !!plan?.name) : [])));
  }

  private joined(
    type: PrepaidList,
    reply: CatalogueReply,
    database: CatalogDbPlan[],
  ): PostpaidPlans {
    const flow = type === 'sugerida' ? 'isNoAcotada' : 'acotada';
    const hours = (gigabytes: number) => this.settings.getSocialHours(gigabytes);
    return { as: 'plans', type, plans: joinPlans(reply.offerList ?? [], database, flow, hours) };
  }
}
