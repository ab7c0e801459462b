import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { eventContext } from '../../core/analytics/event-context';
import { whileInView } from '../../core/in-view';
import { selectedProductTitle } from '../../core/products/product-labels';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { AdviserService } from '../parts/adviser.service';
import { NoPlansComponent } from '../parts/no-plans.component';
import { PriceNamePipe } from '../parts/price-name.pipe';
import { productTypeCatalog } from '../parts/product-type-catalog';
import { ChosenPlanService } from './chosen-plan.service';
import { DatabasePlan } from './database-plan';
import { DatabasePlansService } from './database-plans.service';

const FIRST = 4;

/** Lists the plans of the app's database for a postpaid line. */
@Component({
  selector: 'app-line-plans',
  imports: [IonButton, IonContent, NoPlansComponent, PriceNamePipe, SolesPipe],
  template: `
    <ion-content>
      @if (plans(); as all) {
        <main class="mz-page">
          <p class="mz-card line">
            <span>Línea</span>
            <b>{{ number }}</b>
          </p>
          <div class="mz-section">
            <h2>¿Cuál es el plan al que quieres cambiar?</h2>
          </div>
          @for (plan of shown(); track plan) {
            <section class="mz-card">
              <div class="head">
                <img class="mz-icon" data-size="tile" [src]="kinds[plan.icon]?.icon" alt="" />
                <span>
                  <b>{{ plan.name | priceName: 'name' }}</b>
                  @if (plan.price) {
                    <span class="mz-amount">{{ plan.price | soles }}</span> al mes
                  }
                </span>
                @if (plan.name.includes('FO')) {
                  <span class="mz-badge">Fibra Óptica</span>
                }
              </div>
              <div class="foot">
                <button class="mz-link" (click)="goToPlanDetail(plan)">Ver detalles</button>
                <ion-button
                  size="small"
                  fill="outline"
                  [disabled]="!plan.price"
                  (click)="seePopUpDown(plan)"
                >
                  LO QUIERO
                </ion-button>
              </div>
            </section>
          } @empty {
            <app-no-plans />
          }
          @if (all.length > shown().length) {
            <button class="mz-link more" (click)="isExpanded.set(true)">Ver más planes</button>
          }
        </main>
      }
    </ion-content>
  `,
  styles: `
    .line,
    .head,
    .foot {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--mz-3);
    }

    .head > span:nth-child(2) {
      flex: 1;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .head b {
      display: block;
      font: var(--mz-strong);
      color: var(--mz-text);
    }

    .mz-amount {
      color: var(--mz-text);
    }

    .foot {
      margin-top: var(--mz-3);
    }

    .more {
      align-self: center;
      text-decoration: underline;
    }
  `,
})
export class LinePlansComponent {
  private readonly router = inject(Router);
  private readonly advisers = inject(AdviserService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly service = inject(DatabasePlansService);
  private readonly context = eventContext();
  private readonly line = this.context.selectedProduct!;

  protected readonly kinds = productTypeCatalog;
  protected readonly number = selectedProductTitle(this.line);
  protected readonly plans = signal<readonly DatabasePlan[] | null>(null);
  protected readonly isExpanded = signal(false);
  protected readonly shown = computed(() =>
    (this.plans() ?? []).slice(0, this.isExpanded() ? undefined : FIRST),
  );

  constructor() {
    whileInView(() =>
      this.plans()
        ? undefined
        : this.service.load(this.line).subscribe((plans) => this.plans.set(plans)),
    );
  }

  protected goToPlanDetail(plan: DatabasePlan): void {
    this.chosenPlan.keepDatabasePlans(this.plans() ?? []);
    this.chosenPlan.choose(plan);
    void this.router.navigateByUrl('/intranet/store/store-more-plan-detail');
  }

  /** Offers an adviser before a cheaper plan is taken. */
  protected async seePopUpDown(plan: DatabasePlan): Promise<void> {
    const { selectedCustomer, selectedProduct } = this.context;
    const isCheaper = Number(this.line.totalPriceWithTax) > plan.price;
    if (!isCheaper || (await this.advisers.offer({ selectedCustomer, selectedProduct })))
      this.service.request(plan);
  }
}
