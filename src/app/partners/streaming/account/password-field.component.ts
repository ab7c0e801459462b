import { Component, input, signal } from '@angular/core';
import { TextField } from '../../../shared/inputs/text-field';

/** Field for a new password, hidden unless the customer wants to see it. The form around it shows the errors. */
@Component({
  selector: 'app-password-field',
  template: `
    <label [attr.for]="id()">{{ label() }}</label>
    <input
      #field
      autocomplete="new-password"
      [id]="id()"
      [type]="isShown() ? 'text' : 'password'"
      [value]="text()"
      [disabled]="isDisabled()"
      [attr.aria-invalid]="!!message()"
      [attr.aria-describedby]="id() + '-wrong'"
      (input)="typed(field.value)"
      (blur)="touch()"
    />
    <button
      type="button"
      [attr.aria-label]="(isShown() ? 'Ocultar: ' : 'Mostrar: ') + label()"
      (click)="isShown.set(!isShown())"
    >
      <img
        class="mz-icon"
        [src]="'assets/icon/auth-tobe/' + (isShown() ? 'see' : 'hide') + '-password.svg'"
        alt=""
      />
    </button>
    <p [id]="id() + '-wrong'" role="alert">{{ message() }}</p>
  `,
  styles: `
    :host {
      grid-template-columns: 1fr;
    }

    input {
      grid-area: 2 / 1;
      padding-inline-end: 56px;
    }

    :host([data-tone='good']) input {
      border-color: var(--mz-good);
    }

    button {
      grid-area: 2 / 1;
      place-self: center end;
      display: grid;
      place-items: center;
      width: var(--mz-target);
      height: var(--mz-target);
    }
  `,
  host: {
    class: 'mz-field',
    '[attr.data-tone]': "message() ? 'late' : isMatched() ? 'good' : null",
  },
})
export class PasswordFieldComponent extends TextField {
  readonly label = input.required<string>();
  readonly message = input('');
  /** True when both fields of the form hold the same password. */
  readonly isMatched = input(false);
  protected readonly isShown = signal(false);
}
