import { Component, input, output } from '@angular/core';

/** The days of a suspension in a form; a tap opens their calendar. */
@Component({
  selector: 'app-suspension-dates-field',
  template: `
    <h2>Ingresa la fecha de suspensión</h2>
    <button class="mz-row" (click)="opened.emit()">
      <span>
        <small>Selecciona tus fechas</small>
        <b aria-live="polite">{{ text() }}</b>
      </span>
      <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
    </button>
    <small>Mínimo 15 días y máximo 60 días</small>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-strong);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    button {
      min-height: 60px;
      padding-inline: var(--mz-4);
      border: 1.5px solid var(--mz-edge);
      border-radius: var(--mz-r-small);
    }

    span {
      flex: 1;
    }
  `,
  host: { class: 'mz-card' },
})
export class SuspensionDatesFieldComponent {
  /** "10 de may - 24 de may" */
  readonly text = input('');
  readonly opened = output();
}
