import { Component, input } from '@angular/core';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { MobileOffer } from '../mobile-offer';

/** Tells how many gigabytes a dearer plan adds, or a cheaper one takes away. */
@Component({
  selector: 'app-plan-difference',
  imports: [SolesPipe],
  template: `
    @if (offer().typePlan === 'UP' && offer().difPositiveMegas > 0) {
      <span aria-hidden="true">↑</span>
      Por {{ offer().difAmount | soles }} llévate <b>{{ offer().difPositiveMegas }} GB</b> más
    } @else if (offer().typePlan === 'DOWN' && offer().difMegas > 0) {
      <span aria-hidden="true">↓</span>
      Por {{ offer().difSoles | soles }} perderás <b>{{ offer().difMegas }} GB</b>
    }
  `,
  styles: `
    :host {
      display: block;
      font: var(--mz-small);
      color: var(--mz-good);
    }

    :host([data-tone='late']) {
      color: var(--mz-late);
    }
  `,
  host: { '[attr.data-tone]': "offer().typePlan === 'DOWN' ? 'late' : null" },
})
export class PlanDifferenceComponent {
  readonly offer = input.required<MobileOffer>();
}
