import { Component, input } from '@angular/core';

/** Says, in place of a list of plans, that there is none. */
@Component({
  selector: 'app-no-plans',
  template: `
    <img src="assets/icon/svg/shop/filters-icon/no-match-filter.svg" alt="" />
    <h2 class="mz-display">Sin coincidencias</h2>
    <p class="mz-lead">
      Por el momento no tenemos planes en esta categoría
      @if (isFiltered()) {
        <br />Pruebe cambiando las opciones del filtro
      }
    </p>
  `,
  host: { class: 'mz-empty' },
})
export class NoPlansComponent {
  /** True when another filter may show some. */
  readonly isFiltered = input(false);
}
