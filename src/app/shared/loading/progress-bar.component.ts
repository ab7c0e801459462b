import { Component, input } from '@angular/core';

/** Shows the progress of work. Without a value the bar runs without end. */
@Component({
  selector: 'app-progress-bar',
  template: ` <i [style.scale]="value() === null ? null : value()! / 100 + ' 1'"></i> `,
  styles: `
    :host {
      display: block;
      height: 8px;
      border-radius: var(--mz-r-pill);
      background: var(--mz-action-soft);
      overflow: hidden;
    }

    i {
      display: block;
      height: 100%;
      border-radius: inherit;
      background: var(--mz-action);
      transform-origin: left;
      transition: scale var(--mz-calm);
    }

    :host(:not([aria-valuenow])) i {
      width: 40%;
      animation: run 1.6s ease-in-out infinite;
    }

    @keyframes run {
      from {
        translate: -100%;
      }

      to {
        translate: 250%;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      :host(:not([aria-valuenow])) i {
        translate: 75%;
      }
    }
  `,
  host: {
    role: 'progressbar',
    '[attr.aria-label]': 'label()',
    '[attr.aria-valuenow]': 'value()',
  },
})
export class ProgressBarComponent {
  /** Progress in percent. */
  readonly value = input<number | null>(null);
  /** Name of the bar for screen readers. */
  readonly label = input('Progreso');
}
