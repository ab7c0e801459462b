import { Component, input } from '@angular/core';
import { SolesPipe } from '../../shared/pipes/soles.pipe';

/** Shows the amount to pay for leaving the current plan early. The page can add the reason as content. */
@Component({
  selector: 'app-penalty-notice',
  imports: [SolesPipe],
  template: `
    @if (amount(); as soles) {
      <section class="mz-card">
        <span>
          Cobro por incumplimiento de plazo de permanencia
          <ng-content />
        </span>
        <span>
          <b class="mz-amount">{{ soles | soles }}</b>
          <small>Cobro único en un recibo independiente</small>
        </span>
      </section>
    } @else if (amount() === null) {
      <p class="mz-notice" data-tone="soon">
        <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
        <span>{{ reminder() }}</span>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    section {
      display: flex;
      flex-wrap: wrap; /* with large text the amount goes below */
      gap: var(--mz-2) var(--mz-4);

      > span {
        flex: 1 1 7rem;
      }

      > :last-child {
        text-align: end;
      }
    }

    small {
      display: block;
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
})
export class PenaltyNoticeComponent {
  /** Soles to pay; null while unknown. */
  readonly amount = input.required<number | null>();
  /** Text while the amount is unknown. */
  readonly reminder = input(
    'Recuerda que si tu contrato lo dispone, te cobraremos en tu próximo recibo el beneficio económico que te dimos al comprar tu equipo',
  );
}
