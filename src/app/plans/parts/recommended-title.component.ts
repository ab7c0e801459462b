import { Component } from '@angular/core';

/** Title above the plans that are recommended to a line. */
@Component({
  selector: 'app-recommended-title',
  template: `
    <img src="assets/quorvandix/capl/mobile/offer_up.png" alt="" />
    <h2 class="mz-display">¡Vuela con este plan pensado para ti!</h2>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--mz-3);
    }

    img {
      width: 96px;
      flex: none;
    }

    h2 {
      flex: 1 1 8rem;
    }
  `,
})
export class RecommendedTitleComponent {}
