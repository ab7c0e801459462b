import { Component, input } from '@angular/core';
import { InputPatternDirective } from './input-pattern.directive';
import { TextField } from './text-field';

/** An e-mail address in a form. The rules of the form's control decide whether the address is right. */
@Component({
  selector: 'app-email-field',
  imports: [InputPatternDirective],
  template: `
    <label [attr.for]="id()">{{ label() }}</label>
    <input
      #field
      [id]="id()"
      appInputPattern="email"
      inputmode="email"
      autocomplete="email"
      autocapitalize="none"
      autocorrect="off"
      spellcheck="false"
      [placeholder]="placeholder()"
      [value]="text()"
      [disabled]="isDisabled()"
      [readOnly]="readOnly()"
      [attr.aria-invalid]="isWrong()"
      [attr.aria-describedby]="id() + '-wrong'"
      (input)="typed(field.value)"
      (blur)="touch()"
    />
    <p [id]="id() + '-wrong'" role="alert">
      @if (isWrong()) {
        {{ isEmptied() ? emptyMessage() : message() }}
      }
    </p>
  `,
  host: { class: 'mz-field', '[attr.data-tone]': "isWrong() ? 'late' : null" },
})
export class EmailFieldComponent extends TextField {
  readonly label = input('Correo electrónico');
  readonly placeholder = input('');
  /** Text about a wrong address. With an empty text the field says nothing about it. */
  readonly message = input('El correo electrónico no es correcto');

  protected isWrong(): boolean {
    const isAddress = !['email', 'validateEmail'].some((rule) => this.control.hasError(rule));
    return this.isEmptied() || (!!this.text() && !isAddress && !!this.message());
  }
}
