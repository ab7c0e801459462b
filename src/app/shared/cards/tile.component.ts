import { Component, input } from '@angular/core';

/** A way into a flow, as one of a grid: an icon and two lines. */
@Component({
  selector: 'button[appTile]',
  template: `
    <img [src]="icon()" width="44" height="44" alt="" />
    <span>
      <b>{{ label() }}</b>
      <small>{{ detail() }}</small>
    </span>
  `,
  styles: `
    :host {
      width: 100%;
      height: 100%;
      box-sizing: border-box;
    }
  `,
  host: { class: 'mz-card mz-tile' },
})
export class TileComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  readonly detail = input('');
}
