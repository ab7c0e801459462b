import { Component, input, output } from '@angular/core';
import { CardSelectComponent } from './card-select.component';

export interface BonoCardItem {
  name: string;
  description: string;
  logoUrl: string;
  selected: boolean;
}

/** Shows the bonuses on offer, as cards to choose from. */
@Component({
  selector: 'app-bono-nativo-card-benefit',
  imports: [CardSelectComponent],
  template: `
    <header>
      <h2 [innerHTML]="title()"></h2>
      <img [src]="imageUrl()" width="72" height="72" alt="" />
    </header>
    <p [innerHTML]="subTitle()"></p>
    <div class="cards" role="group" aria-label="Beneficios disponibles">
      @for (bono of bonosList(); track $index) {
        <app-card-select
          [title]="bono.name"
          [subTitle]="bono.description"
          [iconUrl]="bono.logoUrl"
          [isSelected]="bono.selected"
          (picked)="picked.emit($index)"
        />
      }
    </div>
    <div aria-live="polite">
      @if (showAdditionalData()) {
        <div class="more">
          <p>Además, <b>solo aquí</b> te regalamos:</p>
          <p class="gift">
            <img src="assets/img/Youtube.png" width="32" height="32" alt="" />
            <b>1.0 GB de Youtube</b>
          </p>
        </div>
      }
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--mz-3);
    }

    header img {
      flex: none;
      object-fit: contain;
    }

    h2 {
      font: var(--mz-title);
      text-wrap: balance;
    }

    p {
      margin-block: var(--mz-3);
      font: var(--mz-body);
    }

    .cards {
      display: flex;
      flex-wrap: wrap;
      gap: var(--mz-4);
    }

    .more {
      animation: appear 0.25s;
    }

    .gift {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
      margin-bottom: 0;
      padding: var(--mz-2) var(--mz-4);
      border: 1px solid var(--mz-line);
      border-radius: var(--mz-r-small);
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
  host: { class: 'mz-card' },
})
export class BonoNativoCardBenefitComponent {
  readonly title = input('');
  readonly subTitle = input('');
  readonly imageUrl = input('');
  readonly bonosList = input<readonly BonoCardItem[]>([]);
  readonly showAdditionalData = input(false);
  /** Index of the card that was picked. */
  readonly picked = output<number>();
}
