import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { inThrees } from '../../core/products/product-labels';

/** What a field does without, so that it takes what people type, paste, or are offered by their keyboard. */
const UNWANTED = {
  onlyNumbers: /\D/g,
  alphaNumeric: /[^A-Za-z0-9]/g,
  ipAddress: /[^\d.]/g,
  /** Document numbers are copied with separators; the back ends know none. */
  document: /[-.,\s]/g,
  email: /\s/g,
  /** Takes out the country's code, which contacts have: "+51 941 000 001", "0051…". No mobile number begins so. */
  mobile: /^\D*(?:0\D*0\D*)?5\D*1(?=\D*9)|\D/g,
  text: /^\s+/g,
} as const;

/** How a field writes the rest. Keyboards begin an address's domain with a capital letter. */
const WRITTEN: Partial<Record<keyof typeof UNWANTED, (text: string) => string>> = {
  mobile: inThrees,
  email: (address) => address.replace(/@.*/, (domain) => domain.toLowerCase()),
};

const MOBILE_LENGTH = 9;

/** A field shows what its form gets: what the pattern does not allow goes while the customer looks. */
@Directive({ selector: '[appInputPattern]' })
export class InputPatternDirective {
  /** The name of a pattern, or what else has to go. */
  readonly customPatter = input.required<keyof typeof UNWANTED | RegExp>({
    alias: 'appInputPattern',
  });
  /** Longest text. `maxlength` would cut a pasted one before its blanks are gone. */
  readonly longest = input(Infinity);
  /** Something that was typed is gone. */
  readonly stripped = output();

  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    // heard before the form and the page: they read what is left
    field.addEventListener('input', (event) => {
      if (!event.isComposing) this.rewrite(field);
    });
    // a keyboard that puts a word together would begin it again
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
    // a full field takes no more, wherever the caret stands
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
