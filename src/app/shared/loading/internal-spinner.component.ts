import { Component, computed, input } from '@angular/core';

/** Fills the room between a page's header and footer while something loads. */
@Component({
  selector: 'app-internal-spinner',
  template: `
    <div class="mz-ring"><img src="assets/img/m_onboarding.svg" alt="" /></div>
    <p [style.visibility]="spinnerTextHidden() ? 'hidden' : null">{{ spinnerText() }}</p>
  `,
  host: { class: 'mz-wait', role: 'status', '[style.height]': 'height()' },
})
export class InternalSpinnerComponent {
  readonly spinnerText = input('');
  /** Pixels that the page's header and footer take. */
  readonly spinnerTop = input(0);
  readonly spinnerBottom = input(0);
  /** Hides the text, but keeps its room. */
  readonly spinnerTextHidden = input(false);

  protected readonly height = computed(
    () => `calc(100% - ${this.spinnerTop() + this.spinnerBottom()}px)`,
  );
}
