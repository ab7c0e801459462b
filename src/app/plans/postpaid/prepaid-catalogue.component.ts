import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MainRoutes } from '../../core/constants/main-routes';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { NoPlansComponent } from '../parts/no-plans.component';
import { ChosenPlanService } from './chosen-plan.service';
import { CurrentLineComponent, prepaidKind, prepaidName } from './current-line.component';
import { PrepaidEventsService } from './prepaid-events.service';
import { PrepaidPlanCard } from './prepaid-plan';
import { PrepaidPlanCardComponent } from './prepaid-plan-card.component';

const FIRST = 4;

/** Lists all postpaid plans for a prepaid line, with the recommended one first. */
@Component({
  selector: 'app-prepaid-catalogue',
  imports: [
    CurrentLineComponent,
    IonContent,
    IonFooter,
    NoPlansComponent,
    PrepaidPlanCardComponent,
  ],
  template: `
    <ion-content>
      <main class="mz-page">
        @for (plan of shown(); track plan) {
          <app-prepaid-plan-card
            [plan]="plan"
            [isRecommended]="$first && !!plan.moreDetails"
            [isChosen]="selected() === plan"
            [isOpen]="opened().has(plan)"
            [namesApps]="true"
            (picked)="pick(plan)"
            (toggled)="toggle(plan)"
          />
        } @empty {
          <app-no-plans />
        }
        @if (plans().length) {
          <button class="mz-link" (click)="seeAllPlans()">
            {{ isExpanded() ? 'Ver menos' : 'Ver más planes' }}
          </button>
        }
      </main>
    </ion-content>
    <ion-footer class="mz-raised">
      <app-current-line
        [name]="name"
        [kind]="kind"
        [isDisabled]="!wanted()"
        (wanted)="requestPlan()"
      />
    </ion-footer>
  `,
  styles: `
    .mz-page > .mz-link {
      align-self: center;
      text-decoration: underline;
    }
  `,
})
export class PrepaidCatalogueComponent {
  private readonly router = inject(Router);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly events = inject(PrepaidEventsService);

  private readonly line = inject(ProductService).selectedProduct.current;
  protected readonly name = prepaidName(this.line);
  protected readonly kind = prepaidKind(this.line);
  protected readonly plans = signal<readonly PrepaidPlanCard[]>([]);
  protected readonly isExpanded = signal(false);
  protected readonly shown = computed(() =>
    this.isExpanded() ? this.plans() : this.plans().slice(0, FIRST),
  );
  protected readonly opened = signal<ReadonlySet<PrepaidPlanCard>>(new Set());
  protected readonly selected = signal<PrepaidPlanCard | null>(null);
  /** Plan that was tapped last, unless the customer cannot have it. */
  protected readonly wanted = signal<PrepaidPlanCard | null>(null);
  private shownList = '';

  constructor() {
    whileInView(() => {
      const list = this.chosenPlan.list;
      // no list for this line yet: the page with the recommended plan loads it
      if (!list)
        void this.router.navigateByUrl(`/${MainRoutes.store}/store-plan-recomendado`, {
          replaceUrl: true,
        });
      else this.show(list);
    });
  }

  protected pick(plan: PrepaidPlanCard): void {
    if (plan.cardOn) this.selected.set(plan);
    this.wanted.set(plan.cardOn ? plan : null);
  }

  protected toggle(plan: PrepaidPlanCard): void {
    const isOpen = this.opened().has(plan);
    this.tell(plan, isOpen ? 'Ver menos' : 'Ver detalles');
    this.opened.update((opened) => {
      const next = new Set(opened);
      if (isOpen) next.delete(plan);
      else next.add(plan);
      return next;
    });
  }

  protected seeAllPlans(): void {
    this.tell(null, this.isExpanded() ? 'Ver menos planes' : 'Ver mas planes');
    this.isExpanded.update((isExpanded) => !isExpanded);
  }

  protected requestPlan(): void {
    const plan = this.wanted()!;
    this.tell(plan, 'Lo quiero', 'button');
    this.chosenPlan.choose(plan);
    void this.router.navigateByUrl('/extranet/assistance-request-main/form/migration2');
  }

  /** Shows a new list. The same list stays as the customer has left it. */
  private show(list: readonly PrepaidPlanCard[]): void {
    const text = JSON.stringify(list);
    if (text === this.shownList) return;
    this.shownList = text;
    this.plans.set(list);
    this.opened.set(new Set(list.slice(0, FIRST)));
    this.isExpanded.set(false);
    this.selected.set(null);
    this.wanted.set(null);
    this.events.tellList('m2', null);
  }

  private tell(
    plan: PrepaidPlanCard | null,
    caption: string,
    type: 'link' | 'button' = 'link',
  ): void {
    this.events.tellList('m2', plan, { type, caption });
  }
}
