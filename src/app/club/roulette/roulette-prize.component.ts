import { Component, computed, inject, input, OnInit } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { PrepaidBonusNames as Names } from '../bonus-names';
import { RoulettePrize } from './roulette-prize-angles';
import { RouletteSheetComponent } from './roulette-sheet.component';

const PICTURES: ReadonlyMap<string, string> = new Map([
  [Names.calls, 'call'],
  [Names.netPlusYT, 'netyt'],
  [Names.internet, 'internet'],
  [Names.callsEverything, 'callsmswafb'],
  [Names.waPlusFB, 'wafb'],
  [Names.socialEverything, 'everything'],
]);

/** Tells what the customer has won. */
@Component({
  selector: 'app-roulette-prize',
  imports: [RouletteSheetComponent],
  template: `
    <app-roulette-sheet [heading]="prize().isSurprise ? '¡Ganaste premio sorpresa!' : '¡Ganaste!'">
      <div class="prize">
        <img [src]="picture()" width="96" height="96" alt="" />
        <p class="mz-display">{{ prize().prizeText }}</p>
        <p>{{ prize().prizeSubtext }}</p>
        <p class="mz-badge">Tu premio está activo</p>
      </div>
    </app-roulette-sheet>
  `,
  styles: `
    .prize {
      display: grid;
      justify-items: center;
      gap: var(--mz-2);
      text-align: center;
    }
  `,
})
export class RoulettePrizeComponent implements OnInit {
  readonly prize = input.required<RoulettePrize>();

  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly picture = computed(() => {
    const name = PICTURES.get(this.prize().prizeDesc) ?? 'megas';
    return `assets/img/zelkoran-club/ruleta/prizes/${name}.svg`;
  });

  ngOnInit(): void {
    const beneficio = this.prize().prizeDesc;
    const dimensions = { dimension5: this.product?.productName, dimension9: beneficio };
    void this.analytics.report({
      gtm: ['pageview', 'view', 'zelkoran club premio canjeado', dimensions],
      firebaseBasic: ['view_zelkoran_club_premio_canjeado', { beneficio }],
    });
  }
}
