import { Component, computed, inject, input } from '@angular/core';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { numberOf } from '../../core/products/number-of';
import { isBundleProduct } from '../../core/products/product-types';
import { currentPlan } from '../../plans/home/list/current-plan';
import { HomePlanCardComponent } from '../../plans/home/list/plan-card.component';
import { offerAdviser } from '../../plans/parts/adviser.service';
import { asHomeOffer, DatabasePlan, slowerBy } from '../../plans/postpaid/database-plan';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { productIcon } from '../../shared/select/product-icon';

/** Shows the present plan of a home, and the new one. */
@Component({
  selector: 'app-home-plan-change',
  imports: [HomePlanCardComponent, SolesPipe],
  template: `
    <section class="mz-card mz-row">
      <img class="mz-icon" data-size="tile" [src]="icon()" alt="" />
      <span>
        <small>Plan Actual</small>
        <b>{{ name() }}</b>
      </span>
      <span class="facts">
        @if (now().broadBand.include && speed()) {
          <small>{{ speed() }} Mbps</small>
        }
        @if (now().broadBand.isFiber) {
          <small>Fibra óptica</small>
        }
        @if (now().productPrice) {
          <span class="mz-amount">{{ now().productPrice | soles }}</span>/mes
        }
      </span>
    </section>
    <app-home-plan-card
      [offer]="offer()"
      [isChoice]="false"
      [isBundle]="isBundle()"
      [canCompare]="false"
      [slower]="slower()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    /* wraps: with large text the price goes below the name */
    section {
      flex-wrap: wrap;

      > :nth-child(2) {
        flex: 1 0 8rem;
      }
    }

    .facts {
      margin-inline-start: auto;
      text-align: end;
    }
  `,
})
export class HomePlanChangeComponent {
  readonly product = input.required<SelectedProduct>();
  readonly plan = input.required<DatabasePlan>();

  protected readonly isBundle = computed(() => isBundleProduct(this.product()));
  protected readonly icon = computed(() => productIcon(this.product().productID));
  protected readonly now = computed(() => currentPlan(this.product()));
  protected readonly speed = computed(() =>
    Number.parseInt(String(this.now().broadBand.downLoadSpeed), 10),
  );
  protected readonly name = computed(() =>
    this.isBundle()
      ? 'Zelkoran Total'
      : `${this.product().productName} ${numberOf(this.product())}`,
  );
  protected readonly offer = computed(() => asHomeOffer(this.plan()));
  protected readonly slower = computed(() => slowerBy(this.now(), this.plan()));

  constructor() {
    const selectedCustomer = inject(CustomerService).selectedCustomer.current;
    offerAdviser(() =>
      this.slower()
        ? {
            fromHogar: true,
            selectedProduct: this.product(),
            selectedCustomer,
            selectedOffer: this.offer(),
          }
        : null,
    );
  }
}
