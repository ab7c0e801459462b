import { Component, computed, input } from '@angular/core';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { MobileOffer } from '../mobile-offer';
import { PlanDifferenceComponent } from './plan-difference.component';
import { PlanGiftComponent } from './plan-gift.component';

/** Shows a plan with its name, price and data, and the difference from the line's plan; for a prepaid plan, top-ups. */
@Component({
  selector: 'app-plan-summary',
  imports: [PlanDifferenceComponent, PlanGiftComponent, SolesPipe],
  template: `
    <app-plan-gift [offer]="offer()" />
    <div class="head">
      <span>
        <b>{{ title()[0] }}</b>
        @if (title()[1]) {
          <b>{{ title()[1] }}</b>
        }
      </span>
      @if (!isFree()) {
        <span class="price">
          <span class="mz-amount">
            {{ offer().priceDscto ?? offer().productPriceWithTax | soles }}
          </span>
          /mes
        </span>
      }
    </div>
    @if (offer().dscto) {
      <p>
        <span class="mz-badge" data-tone="gift">Dto. {{ offer().dsctoDescription }}</span>
        Precio regular <s>{{ offer().productPriceWithTax | soles }}</s>
      </p>
    }
    @if (offer().isPrepaid) {
      @if (isFree() && !isChosen()) {
        <p>
          {{
            offer().isRodived ? 'Debes recargar para obtener beneficios' : 'Tarifa plana prepago'
          }}
        </p>
      }
      @if (offer().isRodived) {
        <p>Recarga desde <b>S/5</b></p>
        <p>Apps ilimitadas/Juegos/llamadas/SMS</p>
      } @else {
        <p>Recarga y obtén</p>
        <p>Minutos/SMS/Mbps</p>
      }
      @if (offer().isPrepago && offer().moreDetails; as details) {
        <hr />
        <p>Costo {{ details.planRpm }}</p>
        <p>Costo {{ details.planSms }}</p>
        <p>Costo {{ details.planInternet }}</p>
      }
    } @else {
      @if (offer().moreDetails?.cantidadInternet; as gigabytes) {
        <p class="data">
          <b>{{ gigabytes }}GB</b> de internet
        </p>
      }
      <app-plan-difference [offer]="offer()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-2);
      justify-items: start;
      text-align: start;
    }

    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 var(--mz-3);
      width: 100%;
    }

    .head > :first-child {
      flex: 1;
    }

    .head b {
      display: block;
      font: var(--mz-title);
    }

    .price {
      flex: none;
      margin-inline-start: auto;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .mz-amount {
      color: var(--mz-text);
    }

    p {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .data {
      font: var(--mz-body);
      color: var(--mz-text);
    }

    hr {
      width: 100%;
      margin: 0;
      border: 0;
      border-top: 1px solid var(--mz-line);
    }
  `,
})
export class PlanSummaryComponent {
  readonly offer = input.required<MobileOffer>();
  /** True in the order step: there a prepaid plan has its own name, as in the confirmation. */
  readonly isChosen = input(false);

  protected readonly isFree = computed(
    () => this.offer().isPrepaid && !this.offer().productPriceWithTax,
  );
  protected readonly title = computed<readonly string[]>(() => {
    const { isRodived, showName, dscto, simpleName, moreDetails } = this.offer();
    if (this.isFree() && !(this.isChosen() && simpleName))
      return [isRodived ? 'Únete a Rodived' : 'Diduzu Vudad'];
    const gigabytes = moreDetails?.cantidadInternet;
    return dscto && gigabytes ? [`${simpleName} ${gigabytes} GB`] : showName;
  });
}
