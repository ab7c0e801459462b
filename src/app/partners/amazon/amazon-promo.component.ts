import { Component, input, output } from '@angular/core';

/**
 * Shows the partner's offer, or the one that the customer has: duration, logo, details, and a link to the questions.
 */
@Component({
  selector: 'app-amazon-promo',
  template: `
    <section class="mz-card promo">
      <h2><ng-content select="[heading]" /></h2>
      @if (duration()) {
        <p class="mz-display" [innerHTML]="duration()"></p>
      }
      <img [src]="imageUrl() || logo" alt="Amazon Prime Video" />
      @if (expiration()) {
        <p class="mz-badge" data-tone="gift" [innerHTML]="expiration()"></p>
      }
    </section>
    <ul class="mz-card">
      @for (note of notes(); track note) {
        <li [innerHTML]="note"></li>
      }
    </ul>
    <ng-content />
    <button class="mz-link" (click)="asked.emit()">¿Tienes dudas sobre Amazon Prime Video?</button>
  `,
  styles: `
    :host {
      display: contents;
    }

    .promo {
      display: grid;
      justify-items: center;
      gap: var(--mz-3);
      text-align: center;
    }

    h2 {
      font: var(--mz-title);
    }

    img {
      height: 56px;
      max-width: 70%;
      object-fit: contain;
    }

    ul {
      display: grid;
      gap: var(--mz-3);
      padding-left: 36px;
      list-style: disc;
    }

    .mz-link {
      align-self: center;
      text-decoration: underline;
    }
  `,
})
export class AmazonPromoComponent {
  readonly duration = input<string>();
  readonly expiration = input<string>();
  readonly imageUrl = input<string>();
  readonly notes = input<readonly string[]>([]);
  /** Emits when the customer taps the link to the questions. */
  readonly asked = output();
  protected readonly logo = 'assets/icon/svg/logoAmazonBlack.svg';
}
