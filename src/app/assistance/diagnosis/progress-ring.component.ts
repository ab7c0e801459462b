import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

/** Shows how far the diagnosis of a line is. */
@Component({
  selector: 'app-progress-ring',
  imports: [IonContent],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <h1 class="mz-display">Estamos evaluando el estado de tu servicio.</h1>
          <div
            class="ring"
            role="progressbar"
            aria-label="Diagnóstico"
            [attr.aria-valuenow]="percent()"
            [style.--percent]="percent() + '%'"
          >
            <b>{{ percent() }}%</b>
            <small>{{ isFull() ? full() : 'En proceso...' }}</small>
          </div>
          @if (isFibre()) {
            <p class="mz-lead">
              Validando<span class="dots"><i>.</i><i>.</i><i>.</i></span>
            </p>
          } @else {
            <p class="mz-lead">
              @if (!isFull()) {
                <b>Validando datos...</b><br />
              }
              Cargando información{{ isFull() ? '...' : '.' }}
            </p>
          }
        </div>
      </main>
    </ion-content>
  `,
  styles: `
    .ring {
      position: relative;
      display: grid;
      place-content: center;
      justify-items: center;
      width: min(220px, 44vh);
      aspect-ratio: 1;
      margin-block: var(--mz-5);

      &::before {
        content: '';
        position: absolute;
        inset: 0;
        border-radius: 50%;
        background: conic-gradient(var(--mz-brand) var(--percent), var(--mz-action-soft) 0);
        mask: radial-gradient(closest-side, transparent calc(100% - 15px), black calc(100% - 14px));
      }

      b {
        font: 750 2.5rem/3rem var(--mz-font);
        letter-spacing: -0.02em;
        font-variant-numeric: tabular-nums;
      }

      small {
        font: var(--mz-small);
        color: var(--mz-text-soft);
      }
    }

    .dots i {
      font-style: normal;
      animation: light 1.2s infinite both;

      &:nth-child(2) {
        animation-delay: 0.2s;
      }

      &:nth-child(3) {
        animation-delay: 0.4s;
      }
    }

    @keyframes light {
      0%,
      80%,
      100% {
        opacity: 0.2;
      }

      40% {
        opacity: 1;
      }
    }
  `,
})
export class ProgressRingComponent {
  readonly percent = input.required<number>();
  readonly isFibre = input(false);
  /** Text of a full ring. */
  readonly full = input('Completado');

  protected readonly isFull = computed(() => this.percent() >= 100);
}
