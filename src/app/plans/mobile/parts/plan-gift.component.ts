import { Component, input } from '@angular/core';
import { MobileOffer } from '../mobile-offer';

/** Shows the gigabytes that come with a plan for a while. */
@Component({
  selector: 'app-plan-gift',
  template: `
    @if (offer().bono) {
      <span class="mz-badge" data-tone="gift">
        Bono de <b>{{ offer().bonoMovilQuantity }}</b> por {{ offer().bonoMovilExpiration }}
      </span>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
  `,
})
export class PlanGiftComponent {
  readonly offer = input.required<MobileOffer>();
}
