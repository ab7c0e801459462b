import { Component, input, output } from '@angular/core';

/** Entry that leads into a request. */
export interface RequestEntry<K extends string = string> {
  key: K;
  title: string;
  detail?: string;
  icon?: string;
}

/** List of requests; a tap opens one. */
@Component({
  selector: 'app-request-list',
  template: `
    @for (entry of entries(); track entry.key) {
      <button class="mz-row" (click)="picked.emit(entry.key)">
        @if (entry.icon) {
          <img class="mz-icon" data-size="tile" [src]="entry.icon" alt="" />
        }
        <span>
          <b>{{ entry.title }}</b>
          @if (entry.detail) {
            <small>{{ entry.detail }}</small>
          }
        </span>
        <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
      </button>
    }
  `,
  host: { class: 'mz-card mz-list' },
})
export class RequestListComponent<K extends string> {
  readonly entries = input.required<readonly RequestEntry<K>[]>();
  readonly picked = output<K>();
}
