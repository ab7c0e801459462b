import { Component, input, output } from '@angular/core';
import { RowSkeletonComponent } from './row-skeleton.component';

/** A way into a flow among the home's offers: over the whole row, or beside another one. */
@Component({
  selector: 'app-banner-tile',
  imports: [RowSkeletonComponent],
  template: `
    <app-row-skeleton>
      <button class="mz-card mz-row" (click)="picked.emit()">
        <img [src]="icon()" width="44" height="44" alt="" />
        <b>{{ label() }}</b>
        @if (!isHalf()) {
          <img class="mz-icon" src="assets/quorvandix/home/change-plan/chevron-right.svg" alt="" />
        }
      </button>
    </app-row-skeleton>
  `,
  styles: `
    button {
      height: 100%;
    }
  `,
})
export class BannerTileComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();
  readonly isHalf = input(false);
  readonly picked = output();
}
