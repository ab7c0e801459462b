import { Component, input, model } from '@angular/core';

/** Select field for a few texts. */
@Component({
  selector: 'app-select-design',
  template: `
    <label>
      {{ label() }}
      <select #field (change)="selectedValue.set(field.value)">
        <option value="" hidden [selected]="!selectedValue()">{{ placeholder() }}</option>
        @for (option of options(); track option) {
          <option [selected]="option === selectedValue()">{{ option }}</option>
        }
      </select>
    </label>
  `,
  styles: `
    label {
      display: grid;
      gap: 6px;
    }
  `,
  host: { class: 'mz-field' },
})
export class SelectDesignComponent {
  readonly label = input.required<string>();
  readonly options = input.required<readonly string[]>();
  /** Text in the field until something is chosen. */
  readonly placeholder = input('');
  readonly selectedValue = model('');
}
