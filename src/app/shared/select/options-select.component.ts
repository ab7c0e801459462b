import { Component, inject, input, signal } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

export interface OptionsSelectItem {
  id: string;
  label: string;
}

/** A select field for a form. Its value is the whole option, which can be chosen even while the control is disabled. */
@Component({
  selector: 'app-options-select',
  template: `
    <label>
      <span class="mz-only-read">{{ label() }}</span>
      @if (iconUrl()) {
        <img [src]="iconUrl()" width="32" height="32" alt="" />
      }
      <select #field [class.with-icon]="iconUrl()" (change)="selectOption(field.selectedIndex - 1)">
        <option hidden [selected]="!selectedOption()">{{ label() }}</option>
        @for (option of options(); track option.id) {
          <option [selected]="option.id === selectedOption()?.id">{{ option.label }}</option>
        }
      </select>
    </label>
  `,
  styles: `
    label {
      position: relative;
    }

    img {
      position: absolute;
      inset: auto auto 10px 12px;
    }

    .with-icon {
      padding-inline: 56px 40px;
    }
  `,
  host: { class: 'mz-field' },
})
export class OptionsSelectComponent<T extends OptionsSelectItem> implements ControlValueAccessor {
  /** Shows until something is chosen. */
  readonly label = input('');
  readonly iconUrl = input('');
  readonly options = input<readonly T[]>([]);

  protected readonly selectedOption = signal<T | null>(null);
  private report: (option: T) => void = () => undefined;
  private touch: () => void = () => undefined;

  constructor() {
    inject(NgControl, { self: true }).valueAccessor = this;
  }

  /** A form that is reset keeps the choice. */
  writeValue(option: T | null): void {
    if (option) this.selectedOption.set(option);
  }

  registerOnChange(report: (option: T) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  protected selectOption(index: number): void {
    const option = this.options()[index];
    this.selectedOption.set(option);
    this.report(option);
    this.touch();
  }
}
