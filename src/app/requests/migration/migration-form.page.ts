import { Component, inject, signal } from '@angular/core';
import { whileInView } from '../../core/in-view';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenPlanService } from '../../plans/postpaid/chosen-plan.service';
import { PlanRecomendadoService } from '../../plans/postpaid/plan-recomendado.service';
import { PrepaidEventsService } from '../../plans/postpaid/prepaid-events.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MigrationFormComponent, PlanRequest } from './migration-form.component';

/** Holds the form for the chosen plan. The page stays alive below others, so another plan gets a new form. */
@Component({
  selector: 'app-migration-form-page',
  imports: [HeaderComponent, MigrationFormComponent],
  template: `
    <app-header
      title="Resumen"
      backTo="/intranet/store/store-more-plans"
      quiet
      (click)="tellBack()"
    />
    @for (request of requests(); track request) {
      <app-migration-form [request]="request" />
    }
  `,
  host: { class: 'ion-page' },
})
export class MigrationFormPage {
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly planRecomendado = inject(PlanRecomendadoService);
  private readonly events = inject(PrepaidEventsService);
  private readonly isPrepaid = isPrepaidProduct(inject(ProductService).selectedProduct.current);

  protected readonly requests = signal<readonly PlanRequest[]>([]);

  constructor() {
    whileInView(() => {
      this.setUp();
    });
  }

  protected tellBack(): void {
    if (this.isPrepaid) this.events.tellBack('paso 2', this.requests()[0]?.plan.name);
  }

  private setUp(): void {
    const oneClick = this.planRecomendado.takeOneClick();
    const plan = oneClick?.plan ?? this.chosenPlan.plan;
    const [before] = this.requests();
    const isSame = JSON.stringify(plan) === JSON.stringify(before?.plan);
    if (plan && (oneClick || !isSame))
      this.requests.set([{ plan, acceptedAt: oneClick?.acceptedAt }]);
  }
}
