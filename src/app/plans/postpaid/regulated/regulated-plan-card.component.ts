import { Component, computed, input, output, signal } from '@angular/core';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { PriceNamePipe } from '../../parts/price-name.pipe';
import { productTypeCatalog } from '../../parts/product-type-catalog';
import { DatabasePlan, valueOf } from '../database-plan';

/** Card of a plan in a regulated plan change, with its details from the app's database. */
@Component({
  selector: 'app-regulated-plan-card',
  imports: [PriceNamePipe, SolesPipe],
  template: `
    <button class="mz-row" [attr.aria-pressed]="isChosen()" (click)="picked.emit()">
      <img class="mz-icon" data-size="tile" [src]="icon()" alt="" />
      <span>
        <b>{{ plan().name | priceName: 'name' }}</b>
        @if (plan().price) {
          <small>{{ plan().price | soles }} al mes</small>
        }
      </span>
      <i class="mz-mark"></i>
    </button>
    @if (isExpand()) {
      @if (gigabytes(); as gigabytes) {
        <p>
          Datos <b>{{ gigabytes }} GB</b>
        </p>
      }
      <p>Llamadas Ilimitadas en Perú, USA y Canadá</p>
    }
    <button class="mz-link" [attr.aria-expanded]="isExpand()" (click)="isExpand.set(!isExpand())">
      Ver {{ isExpand() ? 'menos' : 'detalles' }}
    </button>
    <ng-content />
  `,
  styles: `
    p {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
  host: { class: 'mz-card' },
})
export class RegulatedPlanCardComponent {
  readonly plan = input.required<DatabasePlan>();
  readonly isChosen = input(false);
  readonly picked = output();

  protected readonly isExpand = signal(true);
  protected readonly icon = computed(() => productTypeCatalog[this.plan().icon]?.icon);
  protected readonly gigabytes = computed(() => valueOf(this.plan(), 'cantidadInternet'));
}
