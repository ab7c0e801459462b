import { Component, input } from '@angular/core';
import { MobileOffer } from '../mobile-offer';
import { PlanHoursComponent } from './plan-hours.component';

/** Lists what a plan includes beside its data. */
@Component({
  selector: 'app-plan-details',
  imports: [PlanHoursComponent],
  template: `
    @if (withHours() && offer().typePlan === 'UP') {
      <app-plan-hours
        [hours]="offer().social"
        [data]="offer().moreDetails?.cantidadInternet + 'GB'"
      />
    }
    @if (offer().moreDetails?.nroGroup) {
      <p>
        <img class="apps" [src]="offer().moreDetails!.imgSocialMedia" alt="" />
        Apps Ilimitadas por 12 meses
      </p>
    }
    @if (offer().moreDetails?.planRpm; as calls) {
      <p>
        <img class="mz-icon" src="assets/icon/svg/shop/phone-gray-shop-2.svg" alt="" />
        {{ calls }}
      </p>
    }
    @if (offer().smsDescripcion; as messages) {
      <p>
        <img class="mz-icon" src="assets/quorvandix/generics-pages/icon_sms_gray.svg" alt="" />
        {{ messages }}
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-2);
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      font: var(--mz-small);
      text-align: start;
    }

    p {
      display: flex;
      align-items: center;
      gap: var(--mz-2);
    }

    .apps {
      height: 24px;
    }
  `,
})
export class PlanDetailsComponent {
  readonly offer = input.required<MobileOffer>();
  /** True to show also how long the data last in some apps. */
  readonly withHours = input(false);
}
