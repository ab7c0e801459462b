import { Directive } from '@angular/core';

/** A field that neither takes text from the clipboard nor gives its own to it. */
@Directive({
  selector: '[appBlockCopyPaste]',
  host: {
    '(paste)': '$event.preventDefault()',
    '(copy)': '$event.preventDefault()',
    '(cut)': '$event.preventDefault()',
  },
})
export class BlockCopyPasteDirective {}
