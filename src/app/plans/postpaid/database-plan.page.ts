import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { selectedProductTitle } from '../../core/products/product-labels';
import {
  getOriginSystem,
  isMobileProduct,
  isPrepaidProduct,
} from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ChosenPlanService } from './chosen-plan.service';
import { DatabasePlan } from './database-plan';
import { DatabasePlansService } from './database-plans.service';

/** Shows a plan of the app's database, with a list of the others to choose from. */
@Component({
  selector: 'app-database-plan',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Detalle de plan" backTo="/intranet/store" />
    <ion-content>
      <main class="mz-page">
        @if (!isPrepaid) {
          <p class="mz-card line">
            <span>{{ isMobile ? 'Línea' : 'Plan actual' }}</span>
            <b>{{ line }}</b>
          </p>
          <section class="mz-card">
            <h2>¿Cuál es el plan al que quieres cambiar?</h2>
            <div class="mz-field">
              <label for="new-plan">Nuevo plan</label>
              <select #field id="new-plan" (change)="getValueReason(plans[field.selectedIndex])">
                @for (entry of plans; track $index) {
                  <option [selected]="entry.correlationId === plan()?.correlationId">
                    {{ entry.name }}
                  </option>
                }
              </select>
            </div>
          </section>
        }
        @if (plan()?.offeringUrl; as picture) {
          <img class="plan" [src]="picture" [alt]="plan()!.name" />
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!plan()?.price" (click)="requestPlan()">
          {{ isPrepaid ? 'Lo quiero' : 'LO QUIERO' }}
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    .line {
      display: flex;
      justify-content: space-between;
      gap: var(--mz-3);
    }

    section {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-strong);
    }

    .plan {
      width: 100%;
      border-radius: var(--mz-r-card);
    }
  `,
  host: { class: 'ion-page' },
})
export class DatabasePlanPage {
  private readonly service = inject(DatabasePlansService);
  private readonly analytics = inject(AnalyticsService);
  private readonly goHome = goHome();
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly isPrepaid = isPrepaidProduct(this.product);
  protected readonly isMobile = isMobileProduct(this.product);
  protected readonly line = selectedProductTitle(this.product);
  private readonly chosenPlan = inject(ChosenPlanService);
  protected readonly plans = this.chosenPlan.databasePlans;
  protected readonly plan = signal(this.chosenPlan.databasePlan);

  constructor() {
    whileInView(() => {
      // without a plan the page was opened by its address, or another product was selected meanwhile
      if (!this.chosenPlan.databasePlan) void this.goHome();
    });
    const plan = this.plan();
    if (!plan) return;
    this.tell('pageview', 'view', 'CAPL - Paso 1.1');
    if (this.isMobile) this.log('view_paso1.1_capl_movil_REG', plan);
    else void this.analytics.report({ swrve: 'flujo_migra' });
  }

  /** Takes the plan itself, not its name: two plans may have the same name. */
  protected getValueReason(plan: DatabasePlan): void {
    this.plan.set(plan);
    this.tell('CAPL', 'click', plan.name, plan);
    if (this.isMobile) this.log(`capl_movil_REG_click_${plan.name}`, plan);
  }

  protected requestPlan(): void {
    const plan = this.plan()!;
    this.tell('CAPL', 'click', 'Lo quiero p1.1', plan);
    if (this.isMobile) this.log('capl_movil_REG_click_lo_quiero_p1.1', plan);
    this.service.request(plan);
  }

  private tell(category: string, action: string, label: string, plan?: DatabasePlan): void {
    const dimensions = {
      dimension8: getOriginSystem(this.product),
      ...(plan && { dimension9: plan.name, dimension10: plan.price }),
    };
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }

  private log(event: string, { name }: DatabasePlan): void {
    const flow = {
      producto: `plan_destino: ${name}`,
      tipo_migracion: getOriginSystem(this.product),
    };
    void this.analytics.report({ firebaseFlow: [event, flow] });
  }
}
