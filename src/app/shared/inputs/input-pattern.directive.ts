import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { inThrees } from '../../core/products/product-labels';

/** Characters that a field removes, whether they are typed, pasted, or suggested by the keyboard. */
const UNWANTED = {
  onlyNumbers: /\D/g,
  alphaNumeric: /[^A-Za-z0-9]/g,
  ipAddress: /[^\d.]/g,
  /** Document numbers are copied with separators; the back ends know none. */
  document: /[-.,\s]/g,
  email: /\s/g,
  /** Also removes the country code of contacts: "+51 941 000 001", "0051…". No mobile number begins with it. */
  mobile: /^\D*(?:0\D*0\D*)?5\D*1(?=\D*9)|\D/g,
  text: /^\s+/g,
} as const;

/** How a field writes the text that is left. Keyboards write the domain of an address with a capital letter. */
const WRITTEN: Partial<Record<keyof typeof UNWANTED, (text: string) => string>> = {
  mobile: inThrees,
  email: (address) => address.replace(/@.*/, (domain) => domain.toLowerCase()),
};

const MOBILE_LENGTH = 9;

/**
 * Removes characters that the pattern does not allow, while the customer types. So the field always shows the text that
 * its form gets.
 */
@Directive({ selector: '[appInputPattern]' })
export class InputPatternDirective {
  /** Name of a pattern, or an expression for the characters to remove. */
  readonly customPatter = input.required<keyof typeof UNWANTED | RegExp>({
    alias: 'appInputPattern',
  });
  /** Greatest length. `maxlength` would cut a pasted text before its blanks are removed. */
  readonly longest = input(Infinity);
  /** Some of the typed characters were removed. */
  readonly stripped = output();

  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    // before the listeners of the form and of the page, which read the cleaned text
    field.addEventListener('input', (event) => {
      if (!event.isComposing) this.rewrite(field);
    });
    // not during a composition: the keyboard would begin the word again
    field.addEventListener('compositionend', () => field.dispatchEvent(new Event('input')));
  }

  private rewrite(field: HTMLInputElement): void {
    const pattern = this.customPatter();
    const isOwn = pattern instanceof RegExp;
    const unwanted = isOwn ? pattern : UNWANTED[pattern];
    const strip = (text: string) => text.replace(unwanted, '');
    const show = (!isOwn && WRITTEN[pattern]) || ((text: string) => text);

    const typed = field.value;
    const text = strip(typed);
    const caret = strip(typed.slice(0, field.selectionStart ?? undefined)).length;
    // a full field takes no more, wherever the caret is
    const longest = pattern === 'mobile' ? MOBILE_LENGTH : this.longest();
    const surplus = Math.max(0, text.length - longest);
    const start = text.slice(0, Math.max(0, caret - surplus));
    const shown = show((start + text.slice(caret)).slice(0, longest));
    if (shown === typed) return;
    field.value = shown;
    field.setSelectionRange(show(start).length, show(start).length);
    if (shown.length < typed.length) this.stripped.emit();
  }
}
