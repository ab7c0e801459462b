import { Component, computed, input } from '@angular/core';
import { inThrees } from '../../core/products/product-labels';
import { TextField } from './text-field';

const LENGTH = 9;

/** A mobile number of nine digits in a form. The control holds the digits alone. */
@Component({
  selector: 'app-phone-field',
  template: `
    <label [attr.for]="id()">{{ label() }}</label>
    <input
      #field
      [id]="id()"
      type="tel"
      inputmode="numeric"
      autocomplete="tel-national"
      [placeholder]="placeholder()"
      [value]="shown()"
      [disabled]="isDisabled()"
      [readOnly]="readOnly()"
      [attr.aria-invalid]="isWrong()"
      [attr.aria-describedby]="id() + '-wrong'"
      (input)="digitsTyped(field)"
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
  /** Mobile numbers begin with a 9: another first digit becomes one, and groups of three show. */
  readonly isMobile = input(false);
  /** The page has found it empty, or its number refused, and says so. */
  readonly isMissing = input(false);
  protected readonly shown = computed(() =>
    this.isMobile() ? inThrees(this.text()) : this.text(),
  );

  /** Nothing is wrong with an empty field, nor with one that is still being filled for the first time. */
  protected isWrong(): boolean {
    if (this.isMissing()) return true;
    const { invalid, touched, dirty } = this.control;
    return this.isEmptied() || (!!invalid && !!this.text() && !!touched && !!dirty);
  }

  protected digitsTyped(field: HTMLInputElement): void {
    let digits = field.value.replace(/\D/g, '').slice(0, LENGTH);
    if (this.isMobile() && digits) digits = `9${digits.slice(1)}`;
    this.typed(digits);
    field.value = this.shown(); // also where the digits have not changed
  }
}
