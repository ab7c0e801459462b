import { Component, input } from '@angular/core';

/** A notice inside a page. Its message may have bold words and line breaks. */
@Component({
  selector: 'app-info',
  template: `
    <img class="mz-icon" src="assets/reingenieria/icon/alert-info.svg" alt="" />
    <p [innerHTML]="message()"></p>
  `,
  host: { class: 'mz-notice' },
})
export class InfoComponent {
  readonly message = input('');
}
