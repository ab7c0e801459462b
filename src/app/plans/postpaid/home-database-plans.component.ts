import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { whileInView } from '../../core/in-view';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { inSoles } from '../../shared/pipes/soles.pipe';
import { currentPlan } from '../home/list/current-plan';
import { HomePlanCardComponent } from '../home/list/plan-card.component';
import { inMbps } from '../home/offer-texts';
import { NoPlansComponent } from '../parts/no-plans.component';
import { PlanDictionary } from '../parts/plan-dictionary';
import { PlanFiltersComponent } from '../parts/plan-filters.component';
import { CurrentLineComponent } from './current-line.component';
import {
  asHomeOffer,
  DatabasePlan,
  firstFilter,
  fitsFilter,
  HomeFilters,
  NOTHING_PENDING,
  slowerBy,
} from './database-plan';
import { DatabasePlansService } from './database-plans.service';

/** Lists the plans of the app's database for a home. */
@Component({
  selector: 'app-home-database-plans',
  imports: [
    CurrentLineComponent,
    HomePlanCardComponent,
    IonContent,
    IonFooter,
    NoPlansComponent,
    PlanFiltersComponent,
  ],
  template: `
    <ion-content>
      @if (plans()) {
        <main class="mz-page">
          <app-plan-filters
            [names]="filters"
            [chosen]="filter()"
            (picked)="segmentChangedFilter($event)"
          />
          @for (row of shown(); track row.plan) {
            <app-home-plan-card
              [offer]="row.offer"
              [isChosen]="chosen() === row.plan"
              [isBundle]="isBundle"
              [slower]="row.slower"
              (chosen)="chosen.set(row.plan)"
              (compared)="goToComparePlan(row.plan)"
            />
          } @empty {
            <app-no-plans [isFiltered]="true" />
          }
        </main>
      }
    </ion-content>
    @if (plans()) {
      <ion-footer class="mz-raised">
        <app-current-line
          [name]="name"
          [detail]="detail"
          [isDisabled]="!chosen()?.price"
          (wanted)="service.request(chosen()!)"
        />
      </ion-footer>
    }
  `,
})
export class HomeDatabasePlansComponent {
  private readonly modals = inject(ModalOpenerService);
  protected readonly service = inject(DatabasePlansService);
  private readonly product = inject(ProductService).selectedProduct.current!;
  private readonly current = currentPlan(this.product);

  protected readonly isBundle = isBundleProduct(this.product);
  protected readonly name = this.isBundle
    ? this.current.namePlan
    : `${this.current.namePlan.split(' ')[0]} ${formatAreaCodeIdentifier(this.product.department, this.product.identifier)}`;
  protected readonly detail = [
    this.current.broadBand.include && inMbps(this.current.broadBand.downLoadSpeed),
    this.current.productPrice && `${inSoles(this.current.productPrice)} /mes`,
  ]
    .filter(Boolean)
    .join(' · ');
  protected readonly filters = Object.keys(HomeFilters);
  protected readonly filter = signal(
    firstFilter(this.product.productID, this.product.commercialInternetSpeed),
  );
  protected readonly plans = signal<readonly DatabasePlan[] | null>(null);
  protected readonly chosen = signal<DatabasePlan | null>(null);
  protected readonly shown = computed(() =>
    (this.plans() ?? [])
      .filter((plan) => fitsFilter(plan, this.filter()))
      .map((plan) => ({
        plan,
        offer: asHomeOffer(plan),
        slower: slowerBy(this.current, plan),
      }))
      .filter(({ offer }) => PlanDictionary[offer.keyOfferMap ?? '']),
  );

  constructor() {
    whileInView(() =>
      this.plans()
        ? undefined
        : this.service.load(this.product).subscribe((plans) => this.plans.set(plans)),
    );
  }

  protected segmentChangedFilter(name: string): void {
    this.filter.set(name);
    this.chosen.set(null);
  }

  protected async goToComparePlan(plan: DatabasePlan): Promise<void> {
    this.chosen.set(plan);
    const { PlanComparisonComponent } = await import('../home/list/plan-comparison.component');
    const modal = await this.modals.open('Comparar plan', PlanComparisonComponent, {
      product: this.product,
      offer: asHomeOffer(plan),
      verdict: NOTHING_PENDING,
      canOrder: !!plan.price,
    });
    if ((await modal.onDidDismiss<boolean>()).data === true) this.service.request(plan);
  }
}
