import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { SolesPipe } from '../../shared/pipes/soles.pipe';

/** Card of an add-on for a home: picture, name, price, and a button. */
@Component({
  selector: 'app-offer-card',
  imports: [IonButton, SolesPipe],
  template: `
    <img [src]="offer().offerDetail" alt="" />
    <h2>{{ offer().offerProductName }}</h2>
    <p>
      <span class="mz-amount" data-size="large">{{ offer().offerProductPrice | soles }}</span>
      {{ offer().offerTime ?? 'al mes' }}
    </p>
    <ion-button
      size="small"
      fill="outline"
      [disabled]="isBlocked() || isHeld() || offer().offerStatus === false"
      [attr.aria-label]="label() + ': ' + offer().offerProductName"
      (click)="picked.emit()"
    >
      {{ label() }}
    </ion-button>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: var(--mz-1) var(--mz-4);
      align-items: center;
    }

    img {
      grid-row: span 2;
      width: 88px;
      height: 88px;
      object-fit: contain;
      border-radius: var(--mz-r-small);
    }

    h2 {
      align-self: end;
      font: var(--mz-strong);
    }

    /* wraps between its parts, so that "al mes" stays in one piece */
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      column-gap: 0.25em;
      align-self: start;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    .mz-amount {
      color: var(--mz-text);
    }

    ion-button {
      grid-column: 1 / -1;
      margin-top: var(--mz-3);
    }

    /* with large text the words go below the picture */
    @container page (max-width: 16rem) {
      h2,
      p {
        grid-column: 1 / -1;
      }
    }
  `,
  host: { class: 'mz-card', role: 'article' },
})
export class OfferCardComponent {
  readonly offer = input.required<CatalogueOffer>();
  /** True when an order in flight or an overdue bill prevents the purchase. */
  readonly isBlocked = input(false);
  /** True when the customer has it already. */
  readonly isHeld = input(false);
  readonly picked = output();

  /** Label of the button. `offerStatus` is true only for an offer that is still for sale. */
  protected label(): string {
    if (this.isHeld()) return 'Ya lo tienes';
    return this.offer().offerStatus === true ? 'Lo quiero' : 'En proceso';
  }
}
