import { Component, input, output } from '@angular/core';

/** Card that can be chosen among a few others. The page around it knows which card is chosen. */
@Component({
  selector: 'app-card-select',
  template: `
    <button [attr.aria-pressed]="isSelected()" (click)="picked.emit()">
      <span class="mz-mark"></span>
      <img [src]="iconUrl()" width="40" height="40" alt="" />
      <b [innerHTML]="title()"></b>
      <small [innerHTML]="subTitle()"></small>
    </button>
  `,
  styles: `
    :host {
      flex: 1 1 7.5rem;
      display: flex;
      max-width: 12.5rem;
    }

    button {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: var(--mz-1);
      width: 100%;
      min-height: 140px;
      box-sizing: border-box;
      padding: var(--mz-4);
      border: 2px solid var(--mz-line);
      border-radius: var(--mz-r-small);
      background: var(--mz-surface);
      transition: border-color 0.25s ease-out;
    }

    button[aria-pressed='true'] {
      border-color: var(--mz-brand);
    }

    .mz-mark {
      position: absolute;
      top: var(--mz-3);
      right: var(--mz-3);
      transition: border 0.25s ease-out;
    }

    img {
      margin-bottom: var(--mz-2);
    }

    b {
      font: var(--mz-title);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }
  `,
})
export class CardSelectComponent {
  readonly title = input('');
  readonly subTitle = input('');
  readonly iconUrl = input.required<string>();
  readonly isSelected = input(false);
  readonly picked = output();
}
