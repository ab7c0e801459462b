import { Component, inject, input, signal } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

/** An e-mail address in a form. The form's control says what is wrong with it. */
@Component({
  selector: 'app-email-field',
  template: `
    <label for="email">{{ label() }}</label>
    <input
      #field
      id="email"
      type="email"
      autocomplete="email"
      [value]="email()"
      [disabled]="isDisabled()"
      [readOnly]="readOnly()"
      [attr.aria-invalid]="isWrong()"
      aria-describedby="email-wrong"
      (input)="valueChanged(field.value)"
    />
    <p id="email-wrong" role="alert">
      @if (isWrong()) {
        El correo electrónico no es correcto
      }
    </p>
  `,
  host: { class: 'mz-field', '[attr.data-tone]': "isWrong() ? 'late' : null" },
})
export class EmailFieldComponent implements ControlValueAccessor {
  readonly label = input('Correo electrónico');
  readonly readOnly = input(false);

  private readonly control = inject(NgControl, { self: true });
  protected readonly email = signal('');
  protected readonly isDisabled = signal(false);
  private report: (email: string) => void = () => undefined;
  private touch: () => void = () => undefined;

  constructor() {
    this.control.valueAccessor = this;
  }

  writeValue(email: string | null): void {
    this.email.set(email ?? '');
  }

  registerOnChange(report: (email: string) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  protected isWrong(): boolean {
    return this.control.hasError('email');
  }

  protected valueChanged(email: string): void {
    this.email.set(email);
    this.report(email);
    this.touch();
  }
}
