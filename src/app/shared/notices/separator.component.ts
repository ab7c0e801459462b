import { Component, input } from '@angular/core';

/** A line or a gap, by the measures of its page. */
@Component({
  selector: 'app-separator',
  template: '',
  styles: ':host { display: block }',
  host: {
    '[style.height]': 'height()',
    '[style.background]': 'background()',
    '[style.margin]': 'margin()',
  },
})
export class SeparatorComponent {
  readonly height = input<string>();
  readonly background = input<string>();
  readonly margin = input<string>();
}
