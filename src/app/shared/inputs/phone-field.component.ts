import { Component, computed, input } from '@angular/core';
import { inThrees } from '../../core/products/product-labels';
import { InputPatternDirective } from './input-pattern.directive';
import { TextField } from './text-field';

/** A mobile number of nine digits in a form. The control holds the digits alone. */
@Component({
  selector: 'app-phone-field',
  imports: [InputPatternDirective],
  template: `
    <label [attr.for]="id()">{{ label() }}</label>
    <input
      #field
      [id]="id()"
      appInputPattern="mobile"
      type="tel"
      inputmode="numeric"
      autocomplete="tel-national"
      [placeholder]="placeholder()"
      [value]="shown()"
      [disabled]="isDisabled()"
      [readOnly]="readOnly()"
      [attr.aria-invalid]="isWrong()"
      [attr.aria-describedby]="id() + '-wrong'"
      (input)="typed(field.value.replaceAll(' ', ''))"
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
export class PhoneFieldComponent extends TextField {
  readonly label = input('Número de celular');
  readonly placeholder = input('');
  readonly message = input('El número de celular no es correcto');
  /** Set by the page when the number is missing or was refused. */
  readonly isMissing = input(false);
  protected readonly shown = computed(() => inThrees(this.text()));

  /** Nothing is wrong with an empty field, nor with one that is still being filled for the first time. */
  protected isWrong(): boolean {
    if (this.isMissing()) return true;
    const { invalid, touched, dirty } = this.control;
    return this.isEmptied() || (!!invalid && !!this.text() && !!touched && !!dirty);
  }
}
