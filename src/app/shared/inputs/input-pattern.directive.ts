import { Directive, input } from '@angular/core';

const UNWANTED = { onlyNumbers: /\D/g, alphaNumeric: /[^A-Za-z0-9\s]/g } as const;

/** Takes what the named pattern does not allow out of a field's text, typed or pasted. */
@Directive({
  selector: 'input[appInputPattern]',
  host: { '(input)': 'strip($any($event.target))' },
})
export class InputPatternDirective {
  readonly customPatter = input.required<keyof typeof UNWANTED>();

  protected strip(field: HTMLInputElement): void {
    const allowed = (text: string) => text.replace(UNWANTED[this.customPatter()], '');
    const value = allowed(field.value);
    if (value === field.value) return;
    const caret = allowed(field.value.slice(0, field.selectionStart ?? undefined)).length;
    field.value = value;
    field.setSelectionRange(caret, caret);
    field.dispatchEvent(new Event('input')); // the form gets what the field shows
  }
}
