import { Component, input, output } from '@angular/core';

/** Says on a page what the modem has done, until the customer closes it. */
@Component({
  selector: 'app-done-notice',
  template: `
    <img
      class="mz-icon"
      src="assets/quorvandix/autogestion-hogar/redes-wifi/wifi-alert-icon-check.svg"
      alt=""
    />
    <span>
      <b>{{ title() }}</b>
      {{ text() }}
    </span>
    <button aria-label="Cerrar el aviso" (click)="closed.emit()">
      <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
    </button>
  `,
  styles: `
    span {
      flex: 1;
      overflow-wrap: anywhere;
    }

    b {
      display: block;
    }

    button {
      display: grid;
      place-items: center;
      width: var(--mz-target);
      height: var(--mz-target);
      margin: calc(-1 * var(--mz-3)) calc(-1 * var(--mz-3)) calc(-1 * var(--mz-3)) 0;
    }
  `,
  host: { class: 'mz-notice', role: 'status' },
})
export class DoneNoticeComponent {
  readonly title = input.required<string>();
  readonly text = input('');
  readonly closed = output();
}
