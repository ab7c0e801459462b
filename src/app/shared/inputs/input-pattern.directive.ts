import { Directive, input } from '@angular/core';
import { rewriteField } from './rewrite-field';

const UNWANTED = { onlyNumbers: /\D/g, alphaNumeric: /[^A-Za-z0-9\s]/g } as const;

/** Takes what the named pattern does not allow out of a field's text, typed or pasted. */
@Directive({
  selector: 'input[appInputPattern]',
  host: { '(input)': 'strip($any($event.target))' },
})
export class InputPatternDirective {
  readonly customPatter = input.required<keyof typeof UNWANTED>();

  protected strip(field: HTMLInputElement): void {
    const before = field.value;
    rewriteField(field, (text) => text.replace(UNWANTED[this.customPatter()], ''));
    if (field.value !== before) field.dispatchEvent(new Event('input')); // the form gets what the field shows
  }
}
