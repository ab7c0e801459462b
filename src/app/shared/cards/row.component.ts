import { Component, input, output } from '@angular/core';

/** Opens a flow: a row as wide as the page. */
@Component({
  selector: 'app-row',
  template: `
    <button class="mz-card mz-row" (click)="picked.emit()">
      @if (icon()) {
        <img class="mz-icon" data-size="tile" [src]="icon()" alt="" />
      }
      <span>
        @if (badge()) {
          <span class="mz-badge" data-tone="gift">{{ badge() }}</span>
        }
        <b>{{ label() }}</b>
        @if (detail()) {
          <small>{{ detail() }}</small>
        }
        @if (link()) {
          <span class="mz-link">{{ link() }}</span>
        }
      </span>
      @if (!isHalf()) {
        <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
      }
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      height: 100%;
    }

    .mz-badge {
      margin-bottom: var(--mz-1);
    }
  `,
})
export class RowComponent {
  readonly icon = input('');
  readonly label = input.required<string>();
  readonly detail = input('');
  /** Text below the detail that looks like a link, and names the action of a tap. */
  readonly link = input('');
  /** Word above the label: "Nuevo". */
  readonly badge = input('');
  /** True beside another row, where there is no room for the chevron. */
  readonly isHalf = input(false);
  readonly picked = output();
}
