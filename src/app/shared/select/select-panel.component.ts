import { Component, input, model, output } from '@angular/core';
import { onBackKey } from '../../core/back-key';

export interface SelectPanelOption<T = unknown> {
  label: string;
  value: T;
  isChecked: boolean;
}

/** Options that unfold below a field, over the rest of the page. */
@Component({
  selector: 'app-select-panel',
  template: `
    @if (selectShow()) {
      <div class="ground" [style.top]="top()">
        <ul class="mz-list">
          @for (option of selectPanel(); track option) {
            <li>
              <button
                class="mz-row"
                [attr.aria-pressed]="option.isChecked"
                (click)="choose(option)"
              >
                <b>{{ option.label }}</b>
                @if (option.isChecked) {
                  <img class="mz-icon" src="assets/icon/auth-tobe/icon-check.svg" alt="" />
                }
              </button>
            </li>
          }
        </ul>
        <button class="rest" aria-label="Cerrar la lista" (click)="selectShow.set(false)"></button>
      </div>
    }
  `,
  styles: `
    .ground {
      display: flex;
      flex-direction: column;
      position: fixed;
      inset: 0;
      z-index: 100;
      background: rgb(0 0 0 / 0.6);
    }

    ul {
      box-sizing: border-box;
      overflow-y: auto;
      padding: 0 var(--mz-4);
      border-radius: 0 0 var(--mz-r-card) var(--mz-r-card);
      background: var(--mz-surface);
    }

    .rest {
      flex: 1;
    }

    .mz-row {
      min-height: 56px;
    }

    b {
      flex: 1;
    }
  `,
})
export class SelectPanelComponent<T = unknown> {
  readonly selectShow = model(false);
  /** The options. A choice changes `isChecked` in these objects. */
  readonly selectPanel = input.required<SelectPanelOption<T>[]>();
  /** Upper edge of the panel, at the lower edge of its field: "120px". */
  readonly top = input('0');
  readonly getNameOp = output<string>();
  readonly newSelectOp = output<T>();

  constructor() {
    onBackKey((next) => (this.selectShow() ? this.selectShow.set(false) : next()));
  }

  protected choose(chosen: SelectPanelOption<T>): void {
    for (const option of this.selectPanel()) option.isChecked = option === chosen;
    this.getNameOp.emit(chosen.label);
    this.newSelectOp.emit(chosen.value);
    this.selectShow.set(false);
  }
}
