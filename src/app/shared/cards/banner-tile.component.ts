import { Component, input } from '@angular/core';

/** A way into a flow among the home's offers: over the whole row, or beside another one. */
@Component({
  selector: 'button[appBannerTile]',
  template: `
    <img [src]="icon()" width="44" height="44" alt="" />
    <b>{{ label() }}</b>
    @if (!isHalf()) {
      <img class="mz-icon" src="assets/quorvandix/home/change-plan/chevron-right.svg" alt="" />
    }
  `,
  styles: `
    :host {
      height: 100%;
    }
  `,
  host: { class: 'mz-card mz-row' },
})
export class BannerTileComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  readonly isHalf = input(false);
}
