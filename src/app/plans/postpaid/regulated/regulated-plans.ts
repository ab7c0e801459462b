import { computed, Directive, inject, input, OnInit, signal } from '@angular/core';
import { catchError, of } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { eventContext } from '../../../core/analytics/event-context';
import { whileInView } from '../../../core/in-view';
import { selectedProductTitle } from '../../../core/products/product-labels';
import {
  buildRestrictionRequest,
  mapRestrictionResult,
  OrderDebtValidation,
} from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { DatabasePlan, NOTHING_PENDING, valueOf } from '../database-plan';
import { DatabasePlansService } from '../database-plans.service';

/** Base of the components of a regulated plan change: the plans, the chosen one, its request. */
@Directive()
export abstract class RegulatedPlans implements OnInit {
  /** True when the page around it knows a reason why no plan can be requested. */
  readonly blocked = input(false);
  /** True inside the store, where an order in flight is looked for first. */
  readonly isStore = input(false);

  private readonly service = inject(DatabasePlansService);
  private readonly analytics = inject(AnalyticsService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly context = eventContext();

  protected readonly product = this.context.selectedProduct;
  protected readonly line = selectedProductTitle(this.product);
  protected readonly plans = signal<readonly DatabasePlan[] | null>(null);
  protected readonly offerSelected = signal<DatabasePlan | null>(null);
  protected readonly verdict = signal<OrderDebtValidation>(NOTHING_PENDING);
  protected readonly canAsk = computed(
    () => !this.blocked() && !this.verdict().pendingType && !!this.offerSelected(),
  );

  constructor() {
    whileInView(() =>
      this.plans() || !this.product
        ? undefined
        : this.service.load(this.product).subscribe((plans) => this.plans.set(plans)),
    );
    whileInView(() => (this.isStore() ? this.validatePendingOrder() : undefined));
  }

  ngOnInit(): void {
    this.tell('pageview', 'view', 'CAPL - Paso 1');
    void this.analytics.report({ swrve: 'flujo_migra' });
  }

  protected preSelectedOffer(plan: DatabasePlan): void {
    this.offerSelected.set(plan);
    this.tell('capl regulatorio', 'click', plan.name, plan);
  }

  protected requestPlan(): void {
    const plan = this.offerSelected();
    if (!plan || !this.canAsk()) return;
    this.tell('CAPL regulatorio', 'click', 'lo quiero', plan);
    this.service.request(plan);
  }

  /** Looks for an order in flight. A failure does not stop the customer. */
  private validatePendingOrder() {
    const { selectedCustomer } = this.context;
    if (!this.product || !selectedCustomer) return undefined;
    return this.validationRequests
      .validateAzureRestrictions(
        buildRestrictionRequest(this.product, selectedCustomer, 'MIGRATION'),
      )
      .pipe(catchError(() => of({})))
      .subscribe((reply) => this.verdict.set(mapRestrictionResult(reply)));
  }

  private tell(category: string, action: string, label: string, plan?: DatabasePlan): void {
    const hasFibre = !!plan && valueOf(plan, 'internetTechnology') === 'FTTH';
    const dimensions = {
      dimension5: this.product?.productName,
      ...(plan && {
        dimension6: hasFibre ? 'Si incluye Fibra' : 'No incluye fibra',
        dimension9: plan.name,
        dimension10: plan.price,
      }),
    };
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }
}
