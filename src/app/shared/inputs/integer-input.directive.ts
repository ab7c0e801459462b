import { Directive } from '@angular/core';

/** A field into which only digits can be typed. */
@Directive({
  selector: '[appIntegerInput]',
  host: { '(keypress)': 'onInput($event)' },
})
export class IntegerInputDirective {
  protected onInput({ key }: KeyboardEvent): boolean {
    return /^(\d|Enter)$/.test(key); // Enter sends the form
  }
}
