import { Component, input, output } from '@angular/core';

/** Opens a flow: one tile of a grid, with an icon and two lines. */
@Component({
  selector: 'app-tile',
  template: `
    <button class="mz-card mz-tile" (click)="picked.emit()">
      <img [src]="icon()" width="44" height="44" alt="" />
      <span>
        <b>{{ label() }}</b>
        <small>{{ detail() }}</small>
      </span>
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      width: 100%;
      height: 100%;
      box-sizing: border-box;
    }
  `,
})
export class TileComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  readonly detail = input('');
  readonly picked = output();
}
