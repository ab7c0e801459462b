import { Component, inject, OnInit, signal } from '@angular/core';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { inThrees } from '../../../core/products/product-labels';
import { ProductService } from '../../../core/products/product.service';
import { BalancesComponent } from './balances.component';
import { renewalLine } from './renewal-line';

/** Lists the mobile lines of the bundle. One of them at a time is open, and shows its balances. */
@Component({
  selector: 'app-consumption-mobile-lines-jx',
  imports: [BalancesComponent],
  template: `
    <div class="mz-section">
      <h2>{{ titleComponent }}</h2>
      <small>{{ renewal }}</small>
    </div>
    @for (line of mobileLines; track line.identifier) {
      <button
        class="mz-card mz-row"
        [attr.aria-expanded]="selectedIndex() === $index"
        (click)="getBalancePostpago($index)"
      >
        <img class="mz-icon" src="assets/icon/cell_blue_icon.svg" alt="" />
        <b>{{ inThrees(line.identifier) }}</b>
        <span class="mz-link">Ver consumos</span>
        <img
          class="mz-icon chevron"
          src="assets/quorvandix/autogestion-hogar/redes-wifi/chevron-down-regular.svg"
          alt=""
        />
      </button>
      @if (selectedIndex() === $index) {
        <app-balances [mobileLine]="line" />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-3);
    }

    b {
      white-space: nowrap;
    }

    .chevron {
      transition: rotate 0.3s;
    }

    [aria-expanded='true'] .chevron {
      rotate: 180deg;
    }
  `,
})
export class ConsumptionMobileLinesJxComponent implements OnInit {
  private readonly analytics = inject(AnalyticsService);
  /** Bundle as it was when the home made this list: new balances change its record, but not its lines. */
  private readonly product = inject(ProductService).selectedProduct.current!;

  protected readonly inThrees = inThrees;
  protected readonly mobileLines = this.product.phonesList ?? [];
  protected readonly titleComponent =
    this.mobileLines.length === 1 ? 'Mi consumo móvil' : 'Mis consumos móviles';
  protected readonly renewal = renewalLine(this.product);
  protected readonly selectedIndex = signal<number | null>(null);

  ngOnInit(): void {
    if (this.mobileLines.length) this.getBalancePostpago(0);
    this.report('saldo_movil_jx_view');
  }

  protected getBalancePostpago(index: number): void {
    const isOpen = this.selectedIndex() === index;
    this.selectedIndex.set(isOpen ? null : index);
    this.report(isOpen ? 'ver_consumos_menos_click' : 'ver_consumos_mas_click');
  }

  private report(event: string): void {
    void this.analytics.report({ product: this.product, firebase: event });
  }
}
