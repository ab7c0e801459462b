import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** Card that offers an adviser to a customer who cancels a service or changes its plan. Further text goes inside. */
@Component({
  selector: 'app-adviser-card',
  imports: [IonButton],
  template: `
    <div class="picture" [class.festive]="isFestive()">
      <img src="assets/icon/svg/cancelacion/oferta-especial.svg" alt="" />
      @if (isFestive()) {
        @for (piece of confetti; track piece) {
          <i [style.left.%]="piece * 14" [style.animation-delay.ms]="piece * -530"></i>
        }
      }
    </div>
    <div>
      <h2>{{ heading() }}</h2>
      <p>{{ line() }}</p>
    </div>
    <ng-content />
    <ion-button fill="outline" size="small" (click)="opened.emit()">{{ button() }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap; /* large text has no room beside the picture */
      align-items: center;
      gap: var(--mz-3);
    }

    .picture {
      position: relative;
      overflow: hidden;
    }

    img {
      display: block;
      width: 96px;
      aspect-ratio: 6 / 5;
    }

    i {
      position: absolute;
      top: 0;
      width: 5px;
      height: 8px;
      border-radius: 2px;
      background: var(--mz-gift);
      animation: fall 2200ms linear infinite;
    }

    i:nth-of-type(3n) {
      background: var(--mz-brand);
    }

    i:nth-of-type(3n + 1) {
      background: var(--mz-soon);
    }

    .picture + div {
      flex: 1 1 8rem;
    }

    h2 {
      font: var(--mz-title);
    }

    ion-button {
      flex-basis: 100%;
    }

    @keyframes fall {
      from {
        transform: translateY(-10px);
      }

      to {
        transform: translateY(84px) rotate(300deg);
        opacity: 0;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      i {
        display: none;
      }
    }
  `,
  host: { class: 'mz-card' },
})
export class AdviserCardComponent {
  readonly heading = input.required<string>();
  readonly line = input.required<string>();
  readonly button = input.required<string>();
  /** True for confetti over the card's picture. */
  readonly isFestive = input(false);
  readonly opened = output();

  protected readonly confetti = [1, 2, 3, 4, 5, 6];
}
